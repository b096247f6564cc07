#pragma once

#include <cmath>
#include <concepts>
#include <limits>

// Truncates towards zero. Values out of range are clamped to the limits of T, and NaN gives 0.
template <std::signed_integral T = int>
T TruncToInt(double value) {
    using Limits = std::numeric_limits<T>;
    if (std::isnan(value)) return 0;
    if (value >= static_cast<double>(Limits::max())) return Limits::max();
    return value <= static_cast<double>(Limits::min()) ? Limits::min() : static_cast<T>(value);
}
