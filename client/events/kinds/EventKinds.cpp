#include "client/events/kinds/EventKinds.h"

#include <algorithm>

#include "base/time/GameClock.h"
#include "client/player/Global.h"
#include "client/scenes/MainScene.h"
#include "engine/device/Preferences.h"

// Once every stamp's reward has been claimed, the tab disappears until the next stamp. A repeating card keeps its tab
// on the day of the last stamp and the day after.
bool EventLogin::IsActive() const {
    if (!EventList::IsActive()) return false;
    auto isWaiting = [this](const EventLoginDayInfo& stamp) {
        auto* card = GetEventData();
        return card && !stamp._checkDayReward &&
               std::ranges::count(card->_rewardData, stamp._day, &Data::LoginEventDataNew::_day) > 0;
    };
    if (_userData._listData.empty() || std::ranges::any_of(_userData._listData, isWaiting)) return true;
    return _eventType == eventType::loginRepeat && Util::GetCurrentTime() < _userData.LastStampDay().AddDays(2);
}

int EventTeamLevel::PlayersLevel() {
    return Global::Instance()._User.TeamLevel();
}

bool EventTeamLevel::IsActive() const {
    return EventList::IsActive() && GetEventData() && !GetEventData()->IsClear(_userData);
}

bool EventTeamLevel::HasNews() const {
    return std::ranges::any_of(_dataList, [this](auto& race) { return race.IsRewardState(_userData, PlayersLevel()); });
}

std::vector<EventAccess::Step> EventAccess::GetSteps() const {
    const DateTime now = Util::GetCurrentTime();
    const DateTime since = MainScene::Current() ? MainScene::Current()->EnterTime() : now;
    auto rows = _dataList;
    Data::Sort(_eventType, rows);
    std::vector<Step> steps;
    for (auto& row : rows) steps.push_back({row, row.Calc(_eventType, steps.size(), _userData, since, now)});
    return steps;
}

bool EventAccess::HasNews() const {
    return std::ranges::any_of(GetSteps(), [](auto& step) { return step.state.IsClaimable(); });
}

const EventRandomBoxData* EventRandomBox::GetEventRandomBox(int boxId) const {
    auto box = std::ranges::find(_dataList, boxId, &Data::_idx);
    return box == _dataList.end() ? nullptr : &*box;
}

bool EventRandomBox::IsSoldOut(const Data& box) const {
    return box.IsSoldOut(_userData, Util::GetCurrentTime());
}

const EventRandomBoxData* EventRandomBox::FirstOnSale() const {
    auto box = std::ranges::find_if(_dataList, [this](auto& box) { return !IsSoldOut(box); });
    return box == _dataList.end() ? nullptr : &*box;
}

void EventRandomBox::SetRead() {
    Preferences::SetText(ReadKeyOfToday(), "1");
    EventList::SetRead();
}

bool EventRandomBox::HasNews() const {
    return FirstOnSale() && Preferences::GetText(ReadKeyOfToday()).empty();
}

// Existing devices store this key without leading zeros, so 11 January and 1 November share one key.
std::string EventRandomBox::ReadKeyOfToday() const {
    return ReadKey() + Util::GetCurrentTime().ToString("'_'yyyyMd");
}
