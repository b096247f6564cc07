#pragma once

#include <cstdint>

#include "base/OrderedMap.h"
#include "base/time/DateTime.h"
#include "protocol/progress/EventBuff.h"

// Buffs that hold for a time, as the server publishes them.
struct EventBuffGroup {
    int64_t _groupId = 0;
    bool _isInvisible = false;  // in lists; it counts all the same
    int _orderNumber = 0;       // the highest comes first
    int _name = 0;
    std::vector<int> _characterConditionList;                   // none stands for all characters
    OrderedMap<std::string, std::vector<EventBuff>> _buffList;  // by type, for the server alone: given back as it came
    std::vector<EventBuff> _clientBuffList;
    DateTime _startTime, _endTime;  // both included
    int _dayOfWeek = 0;             // Sunday is 0; what is no weekday stands for every day

    FIELDS(_groupId, _isInvisible, _orderNumber, _name, _characterConditionList, _buffList, _clientBuffList, _startTime,
           _endTime, _dayOfWeek)

    bool IsDayOfWeek(DateTime time) const;
    bool IsActive(DateTime now) const { return _startTime <= now && now <= _endTime && IsDayOfWeek(now); }
    bool HasType(EventBuff::type type) const;
};
