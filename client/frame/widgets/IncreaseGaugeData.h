#pragma once

#include <cstdint>

// One filling of a gauge. A gain that passes a level makes two: up to the old level's end, and from 0 in the new one.
struct IncreaseGaugeData {
    int64_t _start = 0;
    int64_t _end = 0;
    int64_t _max = 0;    // what fills the gauge
    int64_t _value = 0;  // reported when it gets full; 0: nothing is

    bool operator==(const IncreaseGaugeData&) const = default;
};
