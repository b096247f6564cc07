#include "client/battle/windows/PopupGamePause.h"

#include "base/text/TextFormat.h"
#include "client/battle/Battle.h"
#include "client/battle/field/BattleData.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/MsgBoxFaces.h"
#include "client/frame/windows/PopupManager.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

namespace {

enum Text { askGiveUp = 46097, askRestart = 46120, restart = 45123, giveUp = 61052, worldAndStage = 61071 };

}  // namespace

void PopupGamePause::InitPopup(Battle& battle) {
    _battle = battle;
    auto stage = battle.GetBattleData()->_designStage;
    const auto world = TableManager::String(stage->GetDesignWorld()->_name);
    Fill::Text(Object(), "Name", FormatText(TableManager::String(worldAndStage), world, stage->_stageNameTxt));
    battle.Invoke(&Battle::GamePause, 0);
}

void PopupGamePause::Message(UIButton& button) {
    auto ask = [this](Text question, Text deed, MsgBox::PopupMessage answered) {
        _question = MsgBox::Instance().Show(MsgBox::MsgBox_Two, question, std::move(answered));
        StyleAsWarning(*_question, deed);
    };
    if (button.Name() == "Close") return Resume();
    if (button.Name() == "GiveUp") return ask(askGiveUp, giveUp, {this, &PopupGamePause::CallBackGiveUp});
    if (button.Name() == "Restart") return ask(askRestart, restart, {this, &PopupGamePause::CallBackReStart});
}

// Also closes an open question. This matters if the fight ends behind this window, which closes the window.
void PopupGamePause::PopupCloseCall() {
    MsgBox::Instance().Close(_question);
}

void PopupGamePause::Resume() {
    _battle->Invoke(&Battle::GameResume, 0);
    PopupManager::Instance().Close(Object());
}

// Closes the message box and, if the answer was yes, also this window. Returns whether it was yes.
bool PopupGamePause::CloseIfYes(SceneObject& box, const UIButton& button) {
    const bool isYes = MsgBox::Instance().CloseAndCheckYes(box, button);
    if (isYes) PopupManager::Instance().Close(Object());
    return isYes;
}

void PopupGamePause::CallBackGiveUp(SceneObject& box, UIButton& button) {
    if (CloseIfYes(box, button)) _battle->GameGiveUp();
}

void PopupGamePause::CallBackReStart(SceneObject& box, UIButton& button) {
    auto& info = BattleInfo::Instance();
    if (CloseIfYes(box, button)) Battle::BeginAgain(info._stageId, info._useItem);
}
