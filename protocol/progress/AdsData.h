#pragma once

#include "base/DateTime.h"
#include "base/Fields.h"
#include "base/GameClock.h"

// How many advertisements were watched for one thing, today and ever.
struct AdsData {
    int _type = 0;
    int _designId = 0;
    DateTime _updateTime = {};
    int _accumCount = 0;
    int _count = 0;  // on the day of that time

    FIELDS(_type, _designId, _updateTime, _accumCount, _count)

    int GetCount() const { return _updateTime.Date() == Util::GetCurrentDayAtMidnight() ? _count : 0; }

    void AddCount(int count) {
        _count = GetCount() + count;
        _accumCount += count;
        _updateTime = Util::GetCurrentTime();
    }
};
