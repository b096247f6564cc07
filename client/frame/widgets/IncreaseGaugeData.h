#pragma once

#include <cstdint>

// One step of a gauge. A gain that crosses into a new level takes two steps: to the end of the old level, and from 0 in
// the new one.
struct IncreaseGaugeData {
    int64_t _start = 0;
    int64_t _end = 0;
    int64_t _max = 0;    // value at which the gauge is full
    int64_t _value = 0;  // passed to the max callback when the gauge is full; 0: no call

    bool operator==(const IncreaseGaugeData&) const = default;
};
