#pragma once

#include <cstdint>
#include <vector>

#include "protocol/events/EventHead.h"

struct EventAccessUserData : EventUserData {
    struct Reward {
        int rewardId = 0;  // the _idx of its row
        DateTime _rewardTime;

        FIELDS(rewardId, _rewardTime)
    };

    std::vector<Reward> _list;  // that were taken

    MORE_FIELDS(EventUserData, _list)
};

// A reward for being there: at certain hours, or some minutes after another reward of the same day.
struct EventAccessData : EventListData {
    struct State {
        bool _isReward = false;        // taken
        bool _isComplete = false;      // reached
        bool _isPrevComplete = false;  // its minutes have begun
        double _remainSeconds = 0;     // of those minutes; of hours, -1 when they were missed

        bool IsClaimable() const { return _isComplete && !_isReward; }
    };

    DateTime _startTime, _endTime;
    int _itemId = 0;
    int _itemValue = 0;
    int _value1 = 0;  // minutes
    int _mailboxId = 0;
    uint8_t _day = 0;

    MORE_FIELDS(EventListData, _startTime, _endTime, _itemId, _itemValue, _value1, _mailboxId, _day)

    // Into the order in which that kind shows them, and counts them.
    static void Sort(EventHead::eventType kind, std::vector<EventAccessData>& rows);

    // By the rule of that kind, for the row at that place among the sorted ones and a player who has been here `since`.
    State Calc(EventHead::eventType kind, size_t rowCount, const EventAccessUserData& userData, DateTime since,
               DateTime now) const;

private:
    State CalcAccess(const EventAccessUserData& userData, DateTime since, DateTime now) const;
    State CalcAccessKeep(size_t rowCount, const EventAccessUserData& userData, DateTime now) const;
    State CalcAccessKeep2(size_t rowCount, const EventAccessUserData& userData, DateTime now) const;
    State Wait(const EventAccessUserData& userData, bool isPrevDone, DateTime anchor, DateTime now) const;
};
