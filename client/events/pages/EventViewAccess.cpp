#include "client/events/pages/EventViewAccess.h"

#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/cards/ItemCard.h"
#include "client/core/Option.h"
#include "client/events/EventRequests.h"
#include "client/events/pages/EventRewardRow.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UISprite.h"
#include "tables/TableManager.h"
#include "tables/common/DesignStandardTime.h"

namespace {

enum Text {
    comeIn = 400081,
    minutes = 57524,
    underAMinute = 57525,
    minutesLeft = 55714,
    notYet = 68020,
    missed = 68021
};

std::string Minutes(Text text, int count) {
    return FormatText(TableManager::String(text), std::max(count, 0));
}

}  // namespace

void EventViewAccess::InitView(int id, EventTab& tab) {
    EventPage::InitView(id, tab);
    if (!_eventList || !IsByHours()) return;
    Draw();
    auto& list = Object().Child("List_Item").Need<UIScrollView>();
    list.ResetPosition();
    for (auto& [row, state] : _eventList->GetSteps())
        if (state.IsClaimable())
            return Util::MoveScrollView(list, list.Object().Child(fmt::format("Grid/{}", row._idx)), false, false);
}

void EventViewAccess::Draw() {
    const auto steps = _eventList->GetSteps();
    if (IsByHours()) {
        for (auto& step : steps) DrawHours(step);
        Object().Child("List_Item/Grid").Need<UIGrid>().Reposition();
    } else {
        for (int i = 0; i < std::min<int>(steps.size(), _maxRewardStep); ++i) DrawMinutes(steps[i], i + 1);
    }
    UpdateTimeLabel::Add(Object().Child("Label_ResetTime"), Util::GetNextDayAtMidnight(1),
                         UpdateTimeLabel::eType::Refresh);
}

void EventViewAccess::DrawHours(const EventAccess::Step& step) {
    auto& row = EventRewardRow::Get(Object().Child("List_Item/Grid"), step.row._idx, "Prefab_TimeEvent_Reward",
                                    {step.row._itemId, step.row._itemValue});
    auto& times = TableManager::Get<DesignStandardTime>();
    Fill::Text(row, "Group_TimeLabel/Start_Time",
               times.GetStandardTime(Option::GetLanguage(), step.row._startTime, false));
    Fill::Text(row, "Group_TimeLabel/End_Time", times.GetStandardTime(Option::GetLanguage(), step.row._endTime, true));
    Fill::Text(row, "Progress/Label", step.state._remainSeconds < 0 ? missed : notYet);
    ShowState(row, step, "Button_Move");
    row.GetBelow<ItemCard>()->InitBaseTouch();
}

void EventViewAccess::DrawMinutes(const EventAccess::Step& step, int number) {
    const auto& [data, state] = step;
    auto& row = EventRewardRow::Get(Object().Child(fmt::format("List_Item/{}", number)), data._idx,
                                    "Prefab_OnTimeEvent_Reward", {data._itemId, data._itemValue});
    for (auto path : {"ButtonMove/NumberLabel", "Group_Complete/NumberLabel", "Progress/NumberLabel"})
        Fill::Text(row, path, std::to_string(number));
    ShowState(row, step, "ButtonMove");

    const bool isRunning = state._isPrevComplete && state._remainSeconds > 0;
    const bool isFromFirst = _eventList->_eventType == EventList::eventType::accessKeep2;
    if (isFromFirst && number == 1) Fill::Text(row, "ButtonMove/StaticLabel", comeIn);
    Fill::Text(row, "Label_Time", Minutes(minutes, data._value1));
    Fill::Show(row, "Label_Time", !isRunning);
    Fill::Show(row, "Label_RemainTime", isRunning);
    Fill::Show(row, "On", isRunning && isFromFirst);
    if (!isRunning) return;

    const int left = static_cast<int>(state._remainSeconds / 60);
    const Text countdown = left >= 1 ? minutes : underAMinute;
    Fill::Text(row, "Label_RemainTime", Minutes(isFromFirst ? countdown : minutesLeft, left));
    // Without the gauge, the remaining time is shown in the place of Label_Time.
    if (!isFromFirst) row.Child("Label_RemainTime").SetPosition(row.Child("Label_Time").Position());
    row.Child("On/CoolTime/Graph")
        .Need<UISprite>()
        .SetFillAmount(state._remainSeconds / std::max(data._value1 * 60, 1));
}

void EventViewAccess::ShowState(SceneObject& row, const EventAccess::Step& step, std::string_view claimName) {
    EventRewardRow::Show(row, EventRewardRow::StateOf(step.state.IsClaimable(), step.state._isReward), claimName,
                         {this, [this, rowId = step.row._idx](UIButton& button) { Claim(rowId, button); }});
}

void EventViewAccess::Claim(int rowId, UIButton& button) {
    if (!FreshData()) return;
    auto isDue = [=](auto& step) { return step.row._idx == rowId && step.state.IsClaimable(); };
    if (std::ranges::none_of(_eventList->GetSteps(), isDue)) return UpdateView();
    // Just after midnight the list still has yesterday's time windows. Claiming one would end the session.
    if (IsByHours() && !EventManager::Instance().IsListOfToday())
        return WebConnector::Instance().Add<WWWGetEventList>().Req(button);

    auto fill = [=](EventAccessRewardReq& request) {
        request._id = rowId;
        request._requestTime = Util::GetCurrentTime();
    };
    switch (_eventList->_eventType) {
        case EventList::eventType::access: return Send<WWWEventAccessReward>(button, fill);
        case EventList::eventType::accessKeep: return Send<WWWEventAccessKeepReward>(button, fill);
        default: return Send<WWWEventAccessKeep2Reward>(button, fill);
    }
}
