#pragma once

#include <cstdint>

#include "base/OrderedMap.h"
#include "base/time/DateTime.h"
#include "protocol/progress/EventBuff.h"

// A group of buffs that apply at certain times, as the server sends it.
struct EventBuffGroup {
    int64_t _groupId = 0;
    bool _isInvisible = false;  // hidden in lists, but still applied
    int _orderNumber = 0;       // groups with higher numbers are shown first
    int _name = 0;
    std::vector<int> _characterConditionList;  // empty for all characters
    // Buffs by type. The client never uses this list, but sends it back unchanged.
    OrderedMap<std::string, std::vector<EventBuff>> _buffList;
    std::vector<EventBuff> _clientBuffList;
    DateTime _startTime, _endTime;  // inclusive
    int _dayOfWeek = 0;             // 0 is Sunday; any value that isn't a weekday means every day

    FIELDS(_groupId, _isInvisible, _orderNumber, _name, _characterConditionList, _buffList, _clientBuffList, _startTime,
           _endTime, _dayOfWeek)

    bool IsDayOfWeek(DateTime time) const;
    bool IsActive(DateTime now) const { return _startTime <= now && now <= _endTime && IsDayOfWeek(now); }
    bool HasType(EventBuff::type type) const;
};
