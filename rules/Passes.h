#pragma once

#include "base/DateTime.h"

struct DesignSpecialMissionData;
struct SpecialMissionGroupData;

// When a pass runs for a player.
namespace Passes {

// With his record of it, if he has one.
bool IsOpenTime(const DesignSpecialMissionData& row, const SpecialMissionGroupData* record, DateTime now);

// It is there for him even before he has a record of it: its condition holds, and it has no clock of his own.
bool NeedsNoStart(const DesignSpecialMissionData& row);

// The client counts it. The team level is known anyway, and login days are counted by the server.
bool IsReported(int criteriaType);

}  // namespace Passes
