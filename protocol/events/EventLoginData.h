#pragma once

#include <cstdint>
#include <vector>

#include "protocol/events/EventHead.h"

struct EventLoginDayInfo {
    uint8_t _day = 0;              // from 1
    bool _checkDay = false;        // stamped
    bool _checkDayReward = false;  // taken

    FIELDS(_day, _checkDay, _checkDayReward)

    bool IsClaimable() const { return _checkDay && !_checkDayReward; }
};

struct EventLoginUserData : EventUserData {
    DateTime _loginEventStartTime;
    std::vector<EventLoginDayInfo> _listData;
    std::vector<EventLoginDayInfo> _successRewardData;
    bool _isSuccessReward = false;

    MORE_FIELDS(EventUserData, _loginEventStartTime, _listData, _successRewardData, _isSuccessReward)

    EventLoginDayInfo GetDayInfo(int day) const;  // an empty one for a day without an entry
    bool IsRewardState() const;                   // some day can be claimed
    DateTime LastStampDay() const;                // its midnight; there must be an entry
};

// A card that gets a stamp on each day that the player comes, and a reward for each stamp.
struct EventLoginData : EventListData {
    enum class EVENT_TYPE { SuccessiveDay = 1, AccrueDay, TargetDay };
    static constexpr size_t LOGIN_EVENT_DATA = 25;  // days on a card, at most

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

    int GetLoginEventToday(const EventLoginUserData& userData, DateTime now) const;  // which day of the card it is
    static int GetLoginEventSuccessCount(const EventLoginUserData& userData);        // the days that are stamped
};
