#pragma once

#include "base/time/DateTime.h"

class StageProgress;

// The gold that gathers while the player is away.
namespace IdleGold {

int MinutesOf(TimeSpan away);                          // that count: none below the least, and no more than the most
int GoldOf(int minutes, const StageProgress& stages);  // the further he has come, the more

}  // namespace IdleGold
