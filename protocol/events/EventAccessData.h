#pragma once

#include <cstdint>
#include <vector>

#include "protocol/events/EventHead.h"

struct EventAccessUserData : EventUserData {
    struct Reward {
        int rewardId = 0;  // _idx of an EventAccessData
        DateTime _rewardTime;

        FIELDS(rewardId, _rewardTime)
    };

    std::vector<Reward> _list;  // rewards already taken

    MORE_FIELDS(EventUserData, _list)
};

// A reward for being online: at certain hours, or some minutes after another reward of the same day.
struct EventAccessData : EventListData {
    struct State {
        bool _isReward = false;        // the reward was taken
        bool _isComplete = false;      // the condition is met
        bool _isPrevComplete = false;  // the waiting time has started
        double _remainSeconds = 0;     // remaining waiting time; for rewards at certain hours, -1 if they were missed

        bool IsClaimable() const { return _isComplete && !_isReward; }
    };

    DateTime _startTime, _endTime;
    int _itemId = 0;
    int _itemValue = 0;
    int _value1 = 0;  // waiting time in minutes
    int _mailboxId = 0;
    uint8_t _day = 0;

    MORE_FIELDS(EventListData, _startTime, _endTime, _itemId, _itemValue, _value1, _mailboxId, _day)

    // Sorts the rows in the order in which events of this type show and count them.
    static void Sort(EventHead::eventType kind, std::vector<EventAccessData>& rows);

    // Calculates the state by the rules of this type of event. `rowCount` is the index of this row after Sort, and
    // `since` is the time from which the player has been online.
    State Calc(EventHead::eventType kind, size_t rowCount, const EventAccessUserData& userData, DateTime since,
               DateTime now) const;

private:
    State CalcAccess(const EventAccessUserData& userData, DateTime since, DateTime now) const;
    State CalcAccessKeep(size_t rowCount, const EventAccessUserData& userData, DateTime now) const;
    State CalcAccessKeep2(size_t rowCount, const EventAccessUserData& userData, DateTime now) const;
    State Wait(const EventAccessUserData& userData, bool isPrevDone, DateTime anchor, DateTime now) const;
};
