#pragma once

#include "base/time/DateTime.h"

class StageProgress;

// The gold that accumulates while the player is away.
namespace IdleGold {

// Returns the minutes that count: 0 below the minimum, and never more than the maximum.
int MinutesOf(TimeSpan away);
int GoldOf(int minutes, const StageProgress& stages);  // increases with the player's progress

}  // namespace IdleGold
