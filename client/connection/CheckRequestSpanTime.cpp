#include "client/connection/CheckRequestSpanTime.h"

#include "base/time/GameClock.h"

bool CheckRequestSpanTime::Check(std::string_view classType) {
    const DateTime now = Util::GetCurrentTime();
    DateTime& enqueueTime = _dicCheck[classType];
    // The span is negative if the device's clock has been set back.
    const double span = (now - enqueueTime).TotalMilliseconds();
    if (0 <= span && span < _validMilliSeconds) return false;
    enqueueTime = now;
    return true;
}
