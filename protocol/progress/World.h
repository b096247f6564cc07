#pragma once

#include <cstdint>

#include "base/Fields.h"
#include "base/time/GameClock.h"

// How often the player has played in a world that limits it.
struct World {
    int _worldId = 0;
    int64_t _playCount = 0;
    DateTime _resetTime;  // a moment of the day or week that the count belongs to

    FIELDS(_worldId, _playCount, _resetTime)

    // Within the present day or week, as the world counts them.
    int64_t PlayCount(DateTime curTime = Util::GetCurrentTime()) const { return IsReset(curTime) ? 0 : _playCount; }

private:
    bool IsReset(DateTime curTime) const;
};
