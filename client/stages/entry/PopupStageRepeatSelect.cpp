#include "client/stages/entry/PopupStageRepeatSelect.h"

#include "base/text/TextFormat.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/entry/PopupStageItemUse.h"
#include "client/stages/entry/RunCounter.h"
#include "client/stages/entry/StageEntryWindow.h"
#include "client/stages/relics/RelicGrade.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

namespace {

constexpr int64_t maxRuns = 100;

}  // namespace

void PopupStageRepeatSelect::InitPopup(StageEntryWindow& owner, Row<DesignStageData> designStage,
                                       int64_t needItemValue) {
    _owner = owner;
    const int64_t affordable =
        needItemValue > 0 ? Global::Instance()._inventory.GetCount(designStage->_needItemType) / needItemValue : 0;
    _counter = Object().Child("CountSlider").Add<RunCounter>();
    _counter->Init(0, static_cast<int>(std::clamp<int64_t>(affordable, 1, maxRuns)),
                   {this, &PopupStageRepeatSelect::UpdateCount});

    _ownedGrade = StageManager::Instance().GetRelicGrade(*designStage);
    if (designStage->IsRelicReward()) ChooseStop(std::max<int>(_ownedGrade + 1, RelicGrade::Silver));
    Fill::Show(Object(), "RelicStopSelect", designStage->IsRelicReward());
}

void PopupStageRepeatSelect::UpdateCount() {
    Fill::Text(Object(), "CountSlider/CountLabel", FormatText("x {0:N0}", _counter->Count()));
}

void PopupStageRepeatSelect::ChooseStop(int grade) {
    if (grade > _ownedGrade) _stopGrade = _stopGrade == grade ? 0 : grade;
    for (int shown : {RelicGrade::Silver, RelicGrade::Gold})
        RelicGrade::ShowStop(Object().Child("RelicStopSelect"), shown, _stopGrade, _ownedGrade);
}

void PopupStageRepeatSelect::Message(UIButton& button) {
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (button.Name() == "Left") return _counter->Step(-1);
    if (button.Name() == "Right") return _counter->Step(1);
    if (button.Name() == "Ok") return Start();
    if (int grade = RelicGrade::Named(button.Name())) ChooseStop(grade);
}

// The runs are fought automatically, so the player needs the auto-play item.
void PopupStageRepeatSelect::Start() {
    auto autoPlay = TableManager::Get<DesignItem>().FindInGameUseItem(DesignItemData::UseFunctionType::BattlePlay_Auto);
    if (Global::Instance()._inventory.GetCount(autoPlay->_id) < 1) return PopupStageItemUse::Open(autoPlay->_id);
    _owner->BattleStart(_counter->Count(), _stopGrade == RelicGrade::Silver, _stopGrade == RelicGrade::Gold);
    PopupManager::Instance().Close(Object());
}
