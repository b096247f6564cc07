#pragma once

#include <string>

// Measures elapsed time, unaffected by changes of the system clock.
class TickStopTimer {
public:
    TickStopTimer() { Start(); }

    void Start();
    float GetElapsedTime_Second();
    std::string GetElapsedTimeString();

    int _tickStart;
    int _tickEnd;  // time of the last measurement
};
