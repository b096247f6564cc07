#pragma once

#include "base/time/DateTime.h"

class StageProgress;

namespace Fights {

// Returns whether the result of a fight is accepted now. The world may have closed during the fight, but not long ago.
bool CanBeReported(const StageProgress& progress, int worldId, DateTime now);

}  // namespace Fights
