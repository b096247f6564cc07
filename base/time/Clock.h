#pragma once

#include "base/time/DateTime.h"

// The one source of time. Tests and off-screen runs hold it and move it by hand; reading it allocates nothing.
class Clock {
public:
    // The calendar, marked universal.
    static DateTime UtcNow();

    // Milliseconds from some moment on, whatever happens to the calendar; wraps around.
    static int32_t TickCount();

    // Sets the calendar, and lets time pass only through Advance from now on.
    static void Hold(DateTime utcNow);
    static void Advance(TimeSpan span);

    // The device's own time again.
    static void Release();
};
