#include "base/spare/TickStopTimer.h"

#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"

void TickStopTimer::Start() {
    _tickStart = Util::GetTickCount();
    _tickEnd = 0;
}

float TickStopTimer::GetElapsedTime_Second() {
    _tickEnd = Util::GetTickCount();
    return Util::GetElapsedTickTime(_tickStart, _tickEnd);
}

std::string TickStopTimer::GetElapsedTimeString() {
    return FormatText("Elapsed Time : {0,0:F2} Seconds", GetElapsedTime_Second());
}
