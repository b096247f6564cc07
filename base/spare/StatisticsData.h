#pragma once

#include <cstdint>
#include <limits>

// Count, sum, mean, variance, minimum and maximum of a stream of values, without storing them.
class StatisticsData {
public:
    StatisticsData& Init();
    void Clear();  // keeps the time of the first value

    // With `addToCount`, the count grows by the value itself instead of by 1.
    void Add(double v, bool addToCount = false);

    double Variance() const { return count < 2 ? 0 : newStdDev / static_cast<double>(count - 1); }
    double StdDev() const;
    double Mean() const { return newMean; }
    double Min() const { return min; }
    double Max() const { return max; }
    double Sum() const { return sum; }
    int64_t Count() const { return count; }
    int64_t FirstAddedTimestampInSec() const { return firstAddedTimestampInSec; }

private:
    int64_t firstAddedTimestampInSec = 0;  // Unix time
    int64_t count = 0;
    double oldMean = 0;
    double newMean = 0;
    double oldStdDev = 0;
    double newStdDev = 0;  // sum of squared differences from the mean; Variance divides it by count - 1
    double min = std::numeric_limits<double>::max();
    double max = std::numeric_limits<double>::lowest();
    double sum = 0;
};
