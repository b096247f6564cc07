#pragma once

#include "base/time/DateTime.h"

struct DesignSpecialMissionData;
struct SpecialMissionGroupData;

// When a pass runs for a player.
namespace Passes {

// With his record of it, if he has one.
bool IsOpenTime(const DesignSpecialMissionData& row, const SpecialMissionGroupData* record, DateTime now);

// Without a record, only what the server need not start. A hidden one waits until a pass of its group is complete.
bool IsShown(const DesignSpecialMissionData& row, const SpecialMissionGroupData* record, bool isGroupComplete,
             DateTime now);

// The client counts it. The team level is known anyway, and login days are counted by the server.
bool IsReported(int criteriaType);

}  // namespace Passes
