#include "client/events/pages/EventViewGoldEvent.h"

#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/cards/CheckConsume.h"
#include "client/cards/PriceTag.h"
#include "client/core/Percentage.h"
#include "client/events/EventRequests.h"
#include "client/events/PopupEvent.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignGoldEvent.h"

namespace {

enum Text { usualSum = 55642 };

}  // namespace

void EventViewGoldEvent::InitView(int id) {
    _designGoldEvent = TableManager::Get<DesignGoldEvent>().GetData(id);
    Fill::Text(Object(), "Label_Name", _designGoldEvent->_name);
    if (auto& bonuses = _designGoldEvent->_bonusValue; !bonuses.empty()) {
        Fill::Text(Object(), "Bonus/BonusMinimum", Percentage(bonuses.front()));
        Fill::Text(Object(), "Bonus/BonusMaximum", Percentage(bonuses.back()));
    }
    const int gold = Global::Instance().GetGoldEventDefaultGold(*_designGoldEvent);
    Fill::Text(Object(), "BasicReward", FormatText(TableManager::String(usualSum), gold));
    SceneDirector::BuildButtonMessage(Object().Child("Buy"), {this, &EventViewGoldEvent::Buy});
}

void EventViewGoldEvent::UpdateView() {
    Object().GetInParents<PopupEvent>()->ShowRemainTime(_designGoldEvent->_endDate);
    const auto history = Global::Instance().GetGoldEventHistory(_designGoldEvent->_id);
    Fill::Text(Object(), "CountLabel",
               fmt::format("{} / {}", history.GetCycle(), _designGoldEvent->GetMaxDailyRewardCount()));
    Fill::Show(Object(), "Complete", history.IsMaxCount());

    SceneObject& buy = Fill::Show(Object(), "Buy", !history.IsMaxCount());
    const ItemReward cost = history.GetCurrentCost();
    ShowPrice(buy, cost._itemId, cost._count);
    for (auto name : {"Price", "Icon"}) Fill::Show(buy, name, cost._count != 0);
    Fill::Show(buy, "FreeLabel", cost._count == 0);
}

void EventViewGoldEvent::Buy(UIButton& button) {
    const auto history = Global::Instance().GetGoldEventHistory(_designGoldEvent->_id);
    if (history.IsMaxCount() || WebConnector::Instance().IsReq<WWWGetGoldEventReward>()) return;
    const ItemReward cost = history.GetCurrentCost();
    CheckConsume::Cost needed;
    if (cost._count > 0) needed[cost._itemId] = cost._count;
    if (CheckConsume::Add(Object(), needed).GetResult(true) != CheckConsume::Complete) return;

    auto& request = WebConnector::Instance().Add<WWWGetGoldEventReward>();
    request.GetReq()._designGoldEventId = _designGoldEvent->_id;
    request.GetReq()._cycle = history.GetCycle();
    request.GetReq()._reqDayOfYear = Util::GetCurrentTime().DayOfYear();
    request.Req(button);
}
