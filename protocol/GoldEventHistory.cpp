#include "protocol/GoldEventHistory.h"

#include "base/GameClock.h"

int GoldEventHistory::GetCycle() const {
    return _lastUpdateTime.Date() == Util::GetCurrentDayAtMidnight() ? _cycle : 0;
}
