#pragma once

#include "base/time/DateTime.h"

// The time that a mission or a pass gives each player, from when it starts for him. Its row derives from this.
struct OwnClock {
    int _timeLimit = 0, _dayLimit = 0;  // hours, or else days
    int _forcedEnd = 0;                 // 1: the row's end date ends that time, too

    bool HasOwnClock() const { return _timeLimit > 0 || _dayLimit > 0; }
    // The day of the start comes on top of the days.
    DateTime GetOwnEnd(DateTime start) const {
        return _timeLimit > 0 ? start.AddHours(_timeLimit) : start.Date().AddDays(_dayLimit + 1);
    }
};
