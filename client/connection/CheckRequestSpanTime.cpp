#include "client/connection/CheckRequestSpanTime.h"

#include "base/time/GameClock.h"

bool CheckRequestSpanTime::Check(std::string_view classType) {
    const DateTime now = Util::GetCurrentTime();
    DateTime& enqueueTime = _dicCheck[classType];
    // Below 0 the device's clock was set back.
    const double span = (now - enqueueTime).TotalMilliseconds();
    if (0 <= span && span < _validMilliSeconds) return false;
    enqueueTime = now;
    return true;
}
