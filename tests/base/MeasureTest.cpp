#include <gtest/gtest.h>

#include "base/spare/ProgressData.h"
#include "base/spare/StatisticsData.h"
#include "base/spare/TickStopTimer.h"
#include "base/time/Clock.h"

TEST(Measure, Stopwatch) {
    Clock::Hold(DateTime(2024, 1, 1));
    TickStopTimer timer;
    Clock::Advance(TimeSpan::FromMilliseconds(1500));
    EXPECT_EQ(timer.GetElapsedTime_Second(), 1.5f);
    EXPECT_EQ(timer.GetElapsedTimeString(), "Elapsed Time : 1.50 Seconds");
    EXPECT_EQ(timer._tickEnd - timer._tickStart, 1500);
    Clock::Release();
}

TEST(Measure, Progress) {
    ProgressData progress(5, 10);
    EXPECT_EQ(progress.GetPercentString(), "50.00 %");
    EXPECT_FALSE(progress.IsProgressDone());
    progress.Advance(2);
    EXPECT_FALSE(progress.IsPercentAdvanced(25));
    EXPECT_TRUE(progress.IsPercentAdvanced(20));
    EXPECT_FALSE(progress.IsPercentAdvanced(20));
    EXPECT_TRUE(progress.IsProgressAdvanced(2));
    EXPECT_FALSE(progress.IsProgressAdvanced(1));
    progress.Advance(3);
    EXPECT_TRUE(progress.IsProgressDone());
    EXPECT_EQ(ProgressData(7, 120).GetProgressString2(), "    7 /   120 ( 5.83 % )");

    ProgressData nothing(0, 0);
    nothing.Advance(1);
    EXPECT_EQ(nothing._percentCur, 0);
    EXPECT_TRUE(nothing.IsProgressDone());
}

TEST(Measure, Statistics) {
    StatisticsData data;
    data.Add(2);
    EXPECT_EQ(data.StdDev(), 0);
    for (double v : {4, 4, 4, 5, 5, 7, 9}) data.Add(v);
    EXPECT_EQ(data.Count(), 8);
    EXPECT_EQ(data.Mean(), 5);
    EXPECT_EQ(data.Sum(), 40);
    EXPECT_EQ(data.Min(), 2);
    EXPECT_EQ(data.Max(), 9);
    EXPECT_DOUBLE_EQ(data.Variance(), 32.0 / 7);

    auto first = data.FirstAddedTimestampInSec();
    EXPECT_GT(first, 0);
    data.Clear();
    data.Add(0, true);
    EXPECT_EQ(data.Mean(), 0) << "a first value of 0 adds nothing to the count";
    EXPECT_EQ(data.FirstAddedTimestampInSec(), first);
}
