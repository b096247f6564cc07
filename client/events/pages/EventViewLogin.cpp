#include "client/events/pages/EventViewLogin.h"

#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/events/EventRequests.h"
#include "client/events/pages/EventRewardRow.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"

namespace {

constexpr int dayNumber = 68078;

}  // namespace

void EventViewLogin::Draw() {
    const auto& card = *_eventList->GetEventData();
    const int today = card.GetLoginEventToday(_eventList->_userData, Util::GetCurrentTime());
    SceneObject& grid = Object().Child("ItemList/Grid_LoginEvent_Reward");
    for (auto& reward : card._rewardData) {
        const int day = reward._day;
        const auto stamp = _eventList->_userData.GetDayInfo(day);
        auto& row =
            EventRewardRow::Get(grid, day, "Prefab_LoginEvent_Reward", {reward._rewardType, reward._rewardValue});
        Fill::Text(row, "Label_Day", FormatText(TableManager::String(dayNumber), day));
        Fill::Show(row, "Label_Today", day == today);
        EventRewardRow::Show(row, EventRewardRow::StateOf(stamp.IsClaimable(), stamp._checkDayReward), "Active",
                             {this, [this, day](UIButton& button) { Claim(day, button); }});
    }
    grid.Need<UIGrid>().Reposition();
    const bool isRepeated = _eventList->_eventType == EventList::eventType::loginRepeat;
    const bool hasMore =
        isRepeated || std::ranges::any_of(card._rewardData, [=](auto& row) { return row._day > today; });
    UpdateTimeLabel::Add(Fill::Show(Object(), "Label_ResetTime", hasMore), Util::GetNextDayAtMidnight(1),
                         UpdateTimeLabel::eType::Reset);
}

void EventViewLogin::Claim(int day, UIButton& button) {
    auto* card = FreshData();
    if (!card || day > card->GetLoginEventToday(_eventList->_userData, Util::GetCurrentTime())) return;
    if (!_eventList->_userData.GetDayInfo(day).IsClaimable()) return;

    auto fill = [day](EventLoginRewardReq& request) { request._day = day; };
    if (_eventList->_eventType == EventList::eventType::loginRepeat)
        Send<WWWEventLoginRepeatReward>(button, fill);
    else
        Send<WWWEventLoginReward>(button, fill);
}

void EventViewLogin::UpdateRemainTimeLabel() {
    if (_eventList && _eventList->GetEventData()) Popup().ShowRemainTime(_eventList->GetEventData()->_endTime);
}
