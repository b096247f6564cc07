#pragma once

#include <vector>

#include "base/time/DateTime.h"
#include "tables/reading/Row.h"

struct DesignWorldData;

// When the worlds that keep hours are open.
namespace WorldSchedule {

// One for each daily window of a world.
struct Entry {
    Row<DesignWorldData> _designWorld;
    bool _isActive = false;
    TimeSpan _sp;  // until it closes, or until it opens; 0 when that is not known
};

// Of one tab, as they are listed now: the open ones, then those that open soon, each with the shortest time first.
std::vector<Entry> List(int scheduleId);

}  // namespace WorldSchedule
