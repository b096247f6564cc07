#pragma once

#include <vector>

#include "base/time/DateTime.h"
#include "tables/reading/Row.h"

struct DesignWorldData;

// The schedule of the worlds that have opening times.
namespace WorldSchedule {

// One of a world's daily opening periods.
struct Entry {
    Row<DesignWorldData> _designWorld;
    bool _isActive = false;
    TimeSpan _sp;  // time until the world closes or, if it is closed, until it opens; 0 if unknown
};

// Returns the entries of one tab: open worlds first, then those that open soon. Both parts are sorted by `_sp`.
std::vector<Entry> List(int scheduleId);

}  // namespace WorldSchedule
