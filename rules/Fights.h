#pragma once

#include "base/time/DateTime.h"

class StageProgress;

namespace Fights {

// A fight may have begun before its world closed, but not long before.
bool CanBeReported(const StageProgress& progress, int worldId, DateTime now);

}  // namespace Fights
