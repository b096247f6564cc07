#pragma once

#include <cstdint>
#include <optional>

#include "base/Fields.h"
#include "base/time/DateTime.h"

// A mail with an amount of one item. It stays in the mailbox until the player takes the item or the mail expires.
struct Storage {
    enum class eType { NormalStorage, AuctionStorage, size };

    int64_t _idx = 0;  // increases with each new mail
    int _itemId = 0;
    int64_t _count = 0;
    eType _type = eType::NormalStorage;
    DateTime _createTime = {};
    int16_t _remainHour = 0;  // hours from _createTime until the mail expires; 0 or less for never
    int16_t _mailBoxId = 0;   // the DesignMailbox row with the sender and the text
    int _value1 = 0, _value2 = 0;

    FIELDS(_idx, _itemId, _count, _type, _createTime, _remainHour, _mailBoxId, _value1, _value2)

    std::optional<DateTime> GetEndTime() const {
        return _remainHour > 0 ? std::optional(_createTime.AddHours(_remainHour)) : std::nullopt;
    }
    bool IsExpired(DateTime now) const { return GetEndTime().value_or(DateTime::MaxValue) <= now; }
};
