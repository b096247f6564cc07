#pragma once

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "base/time/GameClock.h"

// How many advertisements the player has watched for one purpose, today and in total.
struct AdsData {
    int _type = 0;
    int _designId = 0;
    DateTime _updateTime = {};
    int _accumCount = 0;
    int _count = 0;  // number watched on the day of _updateTime

    FIELDS(_type, _designId, _updateTime, _accumCount, _count)

    int GetCount(DateTime now = Util::GetCurrentTime()) const { return _updateTime.Date() == now.Date() ? _count : 0; }

    void AddCount(int count, DateTime now = Util::GetCurrentTime()) {
        _count = GetCount(now) + count;
        _accumCount += count;
        _updateTime = now;
    }
};
