#include "client/stages/entry/PopupStageAutoNext_Confirm.h"

#include "client/battle/Battle.h"
#include "client/core/Option.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/BattleInfo.h"
#include "client/stages/relics/RelicGrade.h"

void PopupStageAutoNext_Confirm::InitPopup(Battle& battle) {
    _battle = battle;
    _relicUpgradeAuto = Option::GetOption(Option::OptionType::RelicUpgradeAuto, 0);
    UpdateCheck();
}

void PopupStageAutoNext_Confirm::UpdateCheck() {
    Fill::Show(Object(), "RelicUpgradeSelect/Bronze/Check", _relicUpgradeAuto == RelicGrade::Bronze);
    Fill::Show(Object(), "RelicUpgradeSelect/Silver/Check", _relicUpgradeAuto == RelicGrade::Silver);
}

void PopupStageAutoNext_Confirm::Message(UIButton& button) {
    if (button.Name() == "Close" || button.Name() == "Beside") return PopupManager::Instance().Close(Object());
    if (button.Name() == "Ok") return Confirm();
    if (button.Name() == "Bronze") return Choose(RelicGrade::Bronze);
    if (button.Name() == "Silver") return Choose(RelicGrade::Silver);
}

void PopupStageAutoNext_Confirm::Choose(int grade) {
    _relicUpgradeAuto = _relicUpgradeAuto == grade ? 0 : grade;
    UpdateCheck();
}

void PopupStageAutoNext_Confirm::Confirm() {
    Option::SetOption(Option::OptionType::RelicUpgradeAuto, _relicUpgradeAuto);
    BattleInfo::Instance()._isAutoRelicUpgrade = true;
    _battle->SetAutoNextStage();
    PopupManager::Instance().Close(Object());
}
