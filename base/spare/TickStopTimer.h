#pragma once

#include <string>

// Measures elapsed time; changes of the calendar do not disturb it.
class TickStopTimer {
public:
    TickStopTimer() { Start(); }

    void Start();
    float GetElapsedTime_Second();
    std::string GetElapsedTimeString();

    int _tickStart;
    int _tickEnd;  // of the last reading
};
