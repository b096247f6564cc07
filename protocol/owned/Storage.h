#pragma once

#include <cstdint>
#include <optional>

#include "base/Fields.h"
#include "base/time/DateTime.h"

// A mail: so many of one item, waiting in a box until the player takes them.
struct Storage {
    enum class eType { NormalStorage, AuctionStorage, size };

    int64_t _idx = 0;  // grows with each new mail
    int _itemId = 0;
    int64_t _count = 0;
    eType _type = eType::NormalStorage;
    DateTime _createTime = {};
    int16_t _remainHour = 0;  // that it stays in the box; for ever unless above 0
    int16_t _mailBoxId = 0;   // the row that says who writes, and what
    int _value1 = 0, _value2 = 0;

    FIELDS(_idx, _itemId, _count, _type, _createTime, _remainHour, _mailBoxId, _value1, _value2)

    std::optional<DateTime> GetEndTime() const {
        return _remainHour > 0 ? std::optional(_createTime.AddHours(_remainHour)) : std::nullopt;
    }
    bool IsExpired(DateTime now) const { return GetEndTime().value_or(DateTime::MaxValue) <= now; }
};
