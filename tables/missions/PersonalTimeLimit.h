#pragma once

#include "base/time/DateTime.h"

// A time limit that runs separately for each player, from the moment a mission or pass starts for them. The rows of
// missions and passes derive from this struct.
struct PersonalTimeLimit {
    int _timeLimit = 0, _dayLimit = 0;  // the limit in hours or, if that is 0, in days
    int _forcedEnd = 0;                 // if 1, the limit is never later than the row's end date

    bool HasPersonalTimeLimit() const { return _timeLimit > 0 || _dayLimit > 0; }
    // The start day doesn't count towards the days.
    DateTime GetPersonalEnd(DateTime start) const {
        return _timeLimit > 0 ? start.AddHours(_timeLimit) : start.Date().AddDays(_dayLimit + 1);
    }
};
