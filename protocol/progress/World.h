#pragma once

#include <cstdint>

#include "base/Fields.h"
#include "base/time/GameClock.h"

// How often the player has won in a world. Lost battles don't count.
struct World {
    int _worldId = 0;
    int64_t _playCount = 0;
    DateTime _resetTime;  // a time within the day or week to which the count belongs

    FIELDS(_worldId, _playCount, _resetTime)

    // Returns the count for the current day or week, depending on the world's limit.
    int64_t PlayCount(DateTime curTime = Util::GetCurrentTime()) const { return IsReset(curTime) ? 0 : _playCount; }

private:
    bool IsReset(DateTime curTime) const;
};
