#include "base/spare/StatisticsData.h"

#include <cmath>

#include "base/time/Clock.h"

StatisticsData& StatisticsData::Init() {
    return *this = StatisticsData();
}

void StatisticsData::Clear() {
    auto firstAdded = firstAddedTimestampInSec;
    Init().firstAddedTimestampInSec = firstAdded;
}

void StatisticsData::Add(double v, bool addToCount) {
    // Starts over if the count is about to overflow or the sum has become infinite.
    if (count > INT64_MAX - 10'000 || sum > std::numeric_limits<double>::max()) count = 0;
    if (firstAddedTimestampInSec == 0)
        firstAddedTimestampInSec = (Clock::UtcNow() - DateTime::UnixEpoch).Ticks() / TimeSpan::ticksPerSecond;
    if (count == 0) {
        oldMean = v;
        oldStdDev = sum = 0;
    }
    count += addToCount ? std::llrint(v) : 1;
    sum += v;

    newMean = count == 0 ? v : oldMean + (v - oldMean) / static_cast<double>(count);
    newStdDev = oldStdDev + (v - oldMean) * (v - newMean);
    oldMean = newMean;
    oldStdDev = newStdDev;
    min = std::min(min, v);
    max = std::max(max, v);
}

double StatisticsData::StdDev() const {
    return std::sqrt(Variance());
}
