#include "client/stages/sweep/PopupStageInfo_Sweep.h"

#include "base/text/TextFormat.h"
#include "client/battle/BattleRequests.h"
#include "client/core/Option.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/BattleInfo.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/entry/InGameItemChoice.h"
#include "client/stages/entry/RunCounter.h"
#include "client/stages/entry/StageEntry.h"
#include "client/stages/relics/RelicGrade.h"
#include "client/stages/sweep/SweepReport.h"
#include "tables/TableManager.h"

namespace {

enum Text { pricesHaveChanged = 46064 };

}  // namespace

void PopupStageInfo_Sweep::InitPopup(Row<DesignStageData> designStage) {
    _designStage = designStage;
    _counter = Object().Child("CountSlider").Add<RunCounter>();
    OfferRuns();
    if (_needItemValue > 0)
        Fill::Sprite(Object(), "AP/Icon", *TableManager::Get<DesignItem>().GetData(designStage->_needItemType));
    _items = Object().Child("FunctionItemSetting").Add<InGameItemChoice>();
    _items->InitForSweep(designStage);

    _curRelicGrade = StageManager::Instance().GetRelicGrade(*designStage);
    Fill::Show(Object(), "RelicStopSelect/NoRelic", !designStage->IsRelicReward());
    ChooseStop(Option::GetOption(Option::OptionType::SweepRelicStopGrade, 0));
}

int64_t PopupStageInfo_Sweep::PriceNow() const {
    return StageEntry::Cost(*_designStage, StageEntry::HotTimes()).value;
}

void PopupStageInfo_Sweep::OfferRuns() {
    _needItemValue = PriceNow();
    _counter->Init(1, StageEntry::MaxSweeps(*_designStage, _needItemValue), {this, &PopupStageInfo_Sweep::UpdateCount});
}

// Keeps the number of runs that the player has chosen, because the next press pays for them.
void PopupStageInfo_Sweep::UpdateEventBuff() {
    if (PriceNow() == _needItemValue) return;
    const int chosen = _counter->Count();
    OfferRuns();
    _counter->Step(chosen - _counter->Count());
}

void PopupStageInfo_Sweep::UpdateItem() {
    if (_items) _items->UpdateItem();
}

void PopupStageInfo_Sweep::UpdateCount() {
    Fill::Text(Object(), "CountSlider/CountLabel", FormatText("x {0}", _counter->Count()));
    Fill::Text(Object(), "AP/Icon/Count", FormatText("{0:N0}", _needItemValue * _counter->Count()));
}

void PopupStageInfo_Sweep::ChooseStop(int grade) {
    if (_designStage->IsRelicReward() && grade > _curRelicGrade) _relicStopGrade = _relicStopGrade == grade ? 0 : grade;
    UpdateRelicStopSelect();
}

void PopupStageInfo_Sweep::UpdateRelicStopSelect() {
    for (int grade = RelicGrade::Bronze; grade <= RelicGrade::Gold; ++grade)
        RelicGrade::ShowStop(Object().Child("RelicStopSelect"), grade, _relicStopGrade, _curRelicGrade)
            .SetActive(_designStage->IsRelicReward());
}

void PopupStageInfo_Sweep::Message(UIButton& button) {
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (button.Name() == "Left") return _counter->Step(-1);
    if (button.Name() == "Right") return _counter->Step(1);
    if (button.Name() == "Sell") return Sweep(button);
    if (int grade = RelicGrade::Named(button.Name())) ChooseStop(grade);
}

bool PopupStageInfo_Sweep::Check() const {
    if (!StageManager::Instance().IsActive(_designStage->_worldId, true))
        MsgBox::Instance().Show(MsgBox::MsgBox_One, StageEntry::worldClosed);
    else if (!StageEntry::CanPay(*_designStage, _needItemValue * _counter->Count()))
        MsgBox::Instance().Show(MsgBox::MsgBox_One, StageEntry::costIsShort);
    else if (_counter->Count() < 1 || !StageEntry::HasRunsLeft(*_designStage, _needItemValue))
        InstanceMsg::AddMsg(StageEntry::noRunsLeft);  // the server would treat 0 runs as a fought battle
    else
        return true;
    return false;
}

void PopupStageInfo_Sweep::Sweep(UIButton& button) {
    if (PriceNow() != _needItemValue) {  // a hot time has started or ended, and the server would charge the new price
        PopupManager::Instance().PopupInvoke(&PopupBase::UpdateEventBuff);
        return InstanceMsg::AddMsg(pricesHaveChanged);
    }
    if (!Check()) return;
    auto& info = BattleInfo::Instance();
    info.SetStage(_designStage->_id, _items->Selected());
    if (_relicStopGrade > 0) Option::SetOption(Option::OptionType::SweepRelicStopGrade, _relicStopGrade);

    auto& request = WebConnector::Instance().Add<WWWBattleStage>();
    request.SetStage(*_designStage, info._battleCharacterList);
    auto& record = request.GetReq();
    record._battleResult = BattleStageReq::Win;
    record._useItem = info._useItem;
    record._sweepCount = _counter->Count();
    record._stopRelicGrade = _relicStopGrade;
    // The response must be stored even if this window has been closed in the meantime.
    request._callBack = {&request, [report = SweepReport(_designStage)](WWWBattleStage& answered) mutable {
                             if (answered.IsAcked()) report.Take(answered);
                         }};
    request.Req(button);
}
