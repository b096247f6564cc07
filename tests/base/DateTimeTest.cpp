#include <gtest/gtest.h>

#include <stdexcept>
#include "base/time/Clock.h"
#include "base/time/DateTime.h"

TEST(DateTime, CalendarAndArithmetic) {
    DateTime leapDay(2024, 2, 29, 23, 59, 59, 999);
    EXPECT_EQ(leapDay.DayOfWeek(), DayOfWeek::Thursday);
    EXPECT_EQ(leapDay.DayOfYear(), 60);
    EXPECT_EQ(leapDay.AddMilliseconds(1), DateTime(2024, 3, 1));
    EXPECT_EQ(leapDay.Date().AddMonths(12), DateTime(2025, 2, 28));
    EXPECT_EQ(DateTime(2024, 12, 31).AddMonths(2), DateTime(2025, 2, 28));
    EXPECT_EQ(DateTime(1970, 1, 1).AddSeconds(0.0004), DateTime(1970, 1, 1)) << "rounded to whole milliseconds";
    EXPECT_EQ((DateTime(2024, 1, 2) - DateTime(2024, 1, 1, 22, 29, 30)).Minutes(), 30);

    EXPECT_EQ(DateTime(), DateTime(1, 1, 1));
    EXPECT_EQ(DateTime::MaxValue.ToString("yyyy-MM-dd HH:mm:ss.fffffff"), "9999-12-31 23:59:59.9999999");
}

TEST(DateTime, ThrowsOnImpossibleDates) {
    EXPECT_THROW(DateTime::MaxValue + TimeSpan(1), std::out_of_range);
    EXPECT_THROW(DateTime::MinValue - TimeSpan(1), std::out_of_range);
    EXPECT_THROW(DateTime::MaxValue + TimeSpan(INT64_MAX), std::out_of_range);
    EXPECT_THROW(DateTime().AddDays(1e300), std::out_of_range);
    EXPECT_THROW(DateTime::MaxValue.AddMonths(1), std::out_of_range);
    EXPECT_THROW(DateTime(2023, 2, 29), std::out_of_range);
}

TEST(DateTime, ArithmeticKeepsTheMarkAndComparisonIgnoresIt) {
    auto universal = DateTime(2024, 1, 1).WithMark(DateTime::Mark::Universal);
    EXPECT_EQ(universal, DateTime(2024, 1, 1));
    EXPECT_EQ(universal.AddDays(1).Date().AddMonths(1).GetMark(), DateTime::Mark::Universal);
}

TEST(DateTime, FormatsByPattern) {
    auto time = DateTime(2024, 3, 7, 21, 5, 9, 40).WithMark(DateTime::Mark::Universal);
    struct {
        const char* pattern;
        const char* text;
    } cases[] = {
        {"yyyy-MM-dd HH:mm:ss.fff", "2024-03-07 21:05:09.040"},
        {"yyyy-MM-ddTHH:mm:ss.FFFFFFFK", "2024-03-07T21:05:09.04Z"},
        {"M/d/yy h:m:s tt", "3/7/24 9:5:9 PM"},
        {"dddd, dd MMMM yyyy 'day' HH\\h", "Thursday, 07 March 2024 day 21h"},
        {"ddd d MMM", "Thu 7 Mar"},
    };
    for (auto& [pattern, text] : cases) EXPECT_EQ(time.ToString(pattern), text);
    EXPECT_EQ(time.Date().ToString("HH:mm:ss.FFFK"), "00:00:00Z");
}

TEST(DateTime, ParsesOnlyWhatMatchesThePattern) {
    struct {
        const char* text;
        const char* pattern;
        std::optional<DateTime> time;
    } cases[] = {
        {"2024-01-05 09:00", "yyyy-MM-dd HH:mm", DateTime(2024, 1, 5, 9)},
        {"2024-01-05", "yyyy-MM-dd HH:mm", {}},
        {"2024-01-05 09:00 ", "yyyy-MM-dd HH:mm", {}},
        {"2024-1-05 09:00", "yyyy-MM-dd HH:mm", {}},
        {"2024-13-05 09:00", "yyyy-MM-dd HH:mm", {}},
        {"2023-02-29 09:00", "yyyy-MM-dd HH:mm", {}},
        {"2024-01-05 24:00", "yyyy-MM-dd HH:mm", {}},
        {"7:5", "HH:mm", {}},
        {"07:05", "HH:mm", DateTime(1, 1, 1, 7, 5)},
        {"12:30 AM", "h:mm tt", DateTime(1, 1, 1, 0, 30)},
        {"13:30 PM", "h:mm tt", {}},
        {"2024-01-05T09:00+09:00", "yyyy-MM-ddTHH:mmK", DateTime(2024, 1, 5, 9)},
        {"2024-01-05T09:00+9", "yyyy-MM-ddTHH:mmK", {}},
    };
    for (auto& [text, pattern, time] : cases) EXPECT_EQ(DateTime::TryParse(text, pattern), time) << text;
}

TEST(DateTime, ParsesCommonFormats) {
    for (auto text : {"2024-01-05 21:30", "2024-01-05 21:30:00", "2024-01-05T21:30:00Z", "2024-01-05T21:30:00.0000000",
                      "1/5/2024 9:30 PM", "01/05/2024 21:30:00", "1/5/2024 9:30:00 PM", "2024/01/05 21:30",
                      "2024.01.05 21:30", "Jan 5, 2024 9:30 PM", "January 5, 2024 21:30", " 2024-01-05 21:30\n"})
        EXPECT_EQ(DateTime::TryParseAny(text), DateTime(2024, 1, 5, 21, 30)) << text;
    EXPECT_EQ(DateTime::TryParseAny("2024-01-05T21:30:00Z")->GetMark(), DateTime::Mark::Universal);
    EXPECT_EQ(DateTime::TryParseAny("soon"), std::nullopt);
}

TEST(Clock, HeldTimeMovesOnlyWhenAdvanced) {
    Clock::Hold(DateTime(2024, 1, 1));
    int start = Clock::TickCount();
    Clock::Advance(TimeSpan::FromMilliseconds(1500));
    EXPECT_EQ(Clock::UtcNow(), DateTime(2024, 1, 1, 0, 0, 1, 500));
    Clock::Hold(DateTime(2020, 1, 1));
    EXPECT_EQ(Clock::TickCount() - start, 1500) << "a calendar that jumps does not disturb stopwatches";
    Clock::Release();
    EXPECT_GT(Clock::UtcNow(), DateTime(2024, 1, 1));
    EXPECT_EQ(Clock::UtcNow().GetMark(), DateTime::Mark::Universal);
}
