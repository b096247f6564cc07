#pragma once

#include <cmath>
#include <concepts>
#include <limits>

// Cut towards zero. What T cannot hold becomes its nearest value, and what is no number 0.
template <std::signed_integral T = int>
T TruncToInt(double value) {
    using Limits = std::numeric_limits<T>;
    if (std::isnan(value)) return 0;
    if (value >= static_cast<double>(Limits::max())) return Limits::max();
    return value <= static_cast<double>(Limits::min()) ? Limits::min() : static_cast<T>(value);
}
