#pragma once

#include "base/time/DateTime.h"

// The clock that the game logic uses. Tests and off-screen runs stop it and advance it by hand. Reading it doesn't
// allocate.
class Clock {
public:
    // The current UTC date and time, with Mark::Universal.
    static DateTime UtcNow();

    // Milliseconds since an arbitrary moment, unaffected by changes of the system clock; wraps around.
    static int32_t TickCount();

    // Sets the current time and stops the clock; from then on, only Advance moves it.
    static void Hold(DateTime utcNow);
    static void Advance(TimeSpan span);

    // Returns to the device's own time.
    static void Release();
};
