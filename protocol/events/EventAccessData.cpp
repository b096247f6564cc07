#include "protocol/events/EventAccessData.h"

#include <algorithm>
#include <tuple>

namespace {

using Reward = EventAccessUserData::Reward;

bool IsOfToday(const Reward& reward, DateTime now) {
    return reward._rewardTime.Date() == now.Date();
}

std::vector<Reward> ByRow(std::vector<Reward> taken) {
    std::ranges::stable_sort(taken, {}, &Reward::rewardId);
    return taken;
}

}  // namespace

void EventAccessData::Sort(EventHead::eventType kind, std::vector<EventAccessData>& rows) {
    if (kind == EventHead::eventType::access)
        std::ranges::stable_sort(rows, {}, [](auto& row) { return std::tie(row._day, row._startTime, row._endTime); });
    else
        std::ranges::stable_sort(rows, {}, &EventAccessData::_idx);
}

EventAccessData::State EventAccessData::Calc(EventHead::eventType kind, size_t rowCount,
                                             const EventAccessUserData& userData, DateTime since, DateTime now) const {
    switch (kind) {
        case EventHead::eventType::access: return CalcAccess(userData, since, now);
        case EventHead::eventType::accessKeep: return CalcAccessKeep(rowCount, userData, now);
        case EventHead::eventType::accessKeep2: return CalcAccessKeep2(rowCount, userData, now);
        default: return {};
    }
}

// The reward is earned if the player was online at any time during the row's hours.
EventAccessData::State EventAccessData::CalcAccess(const EventAccessUserData& userData, DateTime since,
                                                   DateTime now) const {
    if (userData._eventIdx == 0) return {};
    const bool isTaken = std::ranges::count(userData._list, _idx, &Reward::rewardId) > 0;
    const bool isComplete = isTaken || (since <= _endTime && _startTime <= now);
    return {._isReward = isTaken,
            ._isComplete = isComplete,
            ._remainSeconds = !isComplete && _endTime < since ? -1.0 : 1.0};
}

// The rewards come one after another: each waiting time starts with the latest claim.
EventAccessData::State EventAccessData::CalcAccessKeep(size_t rowCount, const EventAccessUserData& userData,
                                                       DateTime now) const {
    const auto taken = ByRow(userData._list);
    DateTime latest = DateTime::MinValue;
    for (auto& reward : taken)
        if (IsOfToday(reward, now)) latest = std::max(latest, reward._rewardTime);
    const bool isPrevDone = rowCount == 0 || (taken.size() >= rowCount && IsOfToday(taken[rowCount - 1], now));
    return Wait(userData, isPrevDone, latest, now);
}

// All waiting times start with the first claim of the day.
EventAccessData::State EventAccessData::CalcAccessKeep2(size_t rowCount, const EventAccessUserData& userData,
                                                        DateTime now) const {
    const auto taken = ByRow(userData._list);
    const bool hasBegun = !taken.empty() && IsOfToday(taken.front(), now);
    return Wait(userData, rowCount == 0 || hasBegun, hasBegun ? taken.front()._rewardTime : DateTime::MinValue, now);
}

EventAccessData::State EventAccessData::Wait(const EventAccessUserData& userData, bool isPrevDone, DateTime anchor,
                                             DateTime now) const {
    auto isThis = [&](auto& reward) { return reward.rewardId == _idx && IsOfToday(reward, now); };
    if (std::ranges::any_of(userData._list, isThis)) return {._isReward = true, ._isComplete = true};
    if (!isPrevDone) return {};
    const double remainSeconds = _value1 * 60.0 - (now - anchor).TotalSeconds();
    return {._isComplete = remainSeconds <= 0, ._isPrevComplete = true, ._remainSeconds = remainSeconds};
}
