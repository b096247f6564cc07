#pragma once

#include <cstdint>
#include <vector>

#include "protocol/events/EventHead.h"

struct EventLoginDayInfo {
    uint8_t _day = 0;              // counted from 1
    bool _checkDay = false;        // the day was stamped
    bool _checkDayReward = false;  // the reward was taken

    FIELDS(_day, _checkDay, _checkDayReward)

    bool IsClaimable() const { return _checkDay && !_checkDayReward; }
};

struct EventLoginUserData : EventUserData {
    DateTime _loginEventStartTime;
    std::vector<EventLoginDayInfo> _listData;
    std::vector<EventLoginDayInfo> _successRewardData;
    bool _isSuccessReward = false;

    MORE_FIELDS(EventUserData, _loginEventStartTime, _listData, _successRewardData, _isSuccessReward)

    EventLoginDayInfo GetDayInfo(int day) const;  // empty if the day has no entry
    bool IsRewardState() const;                   // whether the reward of any day can be claimed
    DateTime LastStampDay() const;                // midnight of the last stamped day; _listData must not be empty
};

// A card that is stamped on each day that the player logs in, with a reward for each stamp.
struct EventLoginData : EventListData {
    enum class EVENT_TYPE { SuccessiveDay = 1, AccrueDay, TargetDay };
    static constexpr size_t LOGIN_EVENT_DATA = 25;  // maximum number of days on a card

    struct LoginEventDataNew {
        uint8_t _day = 0;
        int _rewardType = 0;
        int _rewardValue = 0;
        int _mailId = 0;

        FIELDS(_day, _rewardType, _rewardValue, _mailId)
    };

    int _conditionType = 0;
    int _conditionValue = 0;
    DateTime _startTime, _endTime, _allEndTime;
    EVENT_TYPE _type{};
    int _eventDay = 0;
    int _successCount = 0;
    std::vector<LoginEventDataNew> _rewardData;
    std::vector<LoginEventDataNew> _successRewardData;

    MORE_FIELDS(EventListData, _conditionType, _conditionValue, _startTime, _endTime, _allEndTime, _type, _eventDay,
                _successCount, _rewardData, _successRewardData)

    int GetLoginEventToday(const EventLoginUserData& userData, DateTime now) const;  // number of the card's current day
    static int GetLoginEventSuccessCount(const EventLoginUserData& userData);        // number of stamped days
};
