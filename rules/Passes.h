#pragma once

#include "base/time/DateTime.h"

struct DesignSpecialMissionData;
struct SpecialMissionGroupData;

// When a pass is available to a player.
namespace Passes {

// Returns whether the pass is open. `record` is the player's record of the pass, or null.
bool IsOpenTime(const DesignSpecialMissionData& row, const SpecialMissionGroupData* record, DateTime now);

// Returns whether the pass is shown. Without a record, a pass isn't shown if its condition isn't met or if the server
// has to start it for the player. A pass with isHideBeforeComplete is hidden until a pass of its group is complete.
bool IsShown(const DesignSpecialMissionData& row, const SpecialMissionGroupData* record, bool isGroupComplete,
             DateTime now);

// Returns whether the client reports this type of progress. The server already knows the team level and counts the
// login days itself.
bool IsReported(int criteriaType);

}  // namespace Passes
