#include <gtest/gtest.h>

#include <stdexcept>
#include <vector>
#include "base/time/GameClock.h"

#include "base/Log.h"

namespace {

// Holds the game clock at a given time.
class GameClock : public testing::Test {
protected:
    static void Now(DateTime gameTime) { Clock::Hold(gameTime.AddHours(-9)); }

    void SetUp() override { Now({2024, 5, 14, 10, 30}); }  // a Tuesday
    void TearDown() override {
        Clock::Release();
        Util::UseServerTime(false);
        Util::SetServerTime(DateTime::MinValue);
    }
};

}  // namespace

TEST_F(GameClock, TheDayStartsAt1500Utc) {
    Clock::Hold({2024, 12, 31, 14, 59, 59});
    EXPECT_EQ(Util::GetCurrentTime(), DateTime(2024, 12, 31, 23, 59, 59));
    EXPECT_EQ(Util::getyearmonthday(), 20241231);
    EXPECT_EQ(Util::GetCurrentTime().GetMark(), DateTime::Mark::Universal);
    Clock::Advance(TimeSpan::FromSeconds(1));
    EXPECT_EQ(Util::GetCurrentDayAtMidnight(), DateTime(2025, 1, 1));
    EXPECT_EQ(Util::getyearmonth(), 202501);
}

TEST_F(GameClock, FollowsTheServerTimeWhenEnabled) {
    Util::UseServerTime(true);
    EXPECT_EQ(Util::GetCurrentTime(), DateTime(2024, 5, 14, 10, 30));
    Util::SetServerTime({2030, 1, 1});
    Clock::Advance(TimeSpan::FromSeconds(90));
    EXPECT_EQ(Util::GetCurrentTime(), DateTime(2030, 1, 1, 0, 1, 30));
    EXPECT_EQ(Util::getyearmonth(), 202405) << "follows the device";
    Util::UseServerTime(false);
    EXPECT_EQ(Util::GetCurrentTime(), DateTime(2024, 5, 14, 10, 31, 30));
}

TEST_F(GameClock, WeekKeys) {
    struct {
        DateTime date;
        int dayOfWeek, rule, key;
    } cases[] = {
        {{2023, 1, 1}, 1, 1, 202252},       {{2024, 1, 1}, 1, 1, 202401},   {{2024, 12, 31}, 1, 1, 202453},
        {{2025, 1, 1}, 1, 1, 202453},       {{2025, 1, 5}, 1, 1, 202453},   {{2025, 1, 6}, 1, 1, 202501},
        {{2024, 12, 29}, 1, 1, 202452},     {{2021, 1, 3}, 1, 1, 202052},   {{2025, 1, 5}, 0, 1, 202501},
        {{2025, 1, 4}, 0, 1, 202452},       {{2025, 1, 1}, 1, 0, 202501},   {{2025, 1, 5}, 1, 0, 202501},
        {{2025, 1, 6}, 1, 0, 202502},       {{2024, 12, 31}, 1, 0, 202453}, {DateTime::MinValue, 1, 1, 202420},
        {DateTime::MaxValue, 1, 1, 202420},
    };
    for (auto& [date, dayOfWeek, rule, key] : cases)
        EXPECT_EQ(Util::getweekofyear(date, dayOfWeek, rule), key) << date.ToString() << " rule " << rule;
    EXPECT_THROW(Util::getweekofyear({2024, 1, 1}, 1, 2), std::invalid_argument);
}

TEST_F(GameClock, DayAndMonthKeysAreZeroPadded) {
    EXPECT_EQ(Util::getyearmonthday({2024, 3, 7}), 20240307);
    EXPECT_EQ(Util::getyearmonth({2024, 3, 7}), 202403);
}

TEST_F(GameClock, FindsTheDateOfAWeekday) {
    using enum DayOfWeek;
    EXPECT_EQ(Util::GetNextDayOfWeekAtMidnight(Monday, {2024, 5, 13, 10}), DateTime(2024, 5, 20));
    EXPECT_EQ(Util::GetNextDayOfWeekAtMidnight(Monday, {2024, 5, 19, 10}), DateTime(2024, 5, 20));
    EXPECT_EQ(Util::GetNextDayOfWeekAtMidnight(Sunday, {2024, 5, 13, 10}), DateTime(2024, 5, 19));
    EXPECT_EQ(Util::GetNextMondayAtMidnight(), DateTime(2024, 5, 20));
    EXPECT_EQ(Util::GetCurrentWeekDay(Sunday), DateTime(2024, 5, 12));
    EXPECT_EQ(Util::GetCurrentWeekDay({2024, 5, 12, 23}, Saturday), DateTime(2024, 5, 18));
    EXPECT_EQ(Util::FindDayOfWeekDay(Tuesday), 7);
    EXPECT_EQ(Util::FindDayOfWeekDay(Monday), 6);
    EXPECT_EQ(Util::FindDayOfWeekDay(Wednesday), 1);
    EXPECT_EQ(Util::FindDayOfWeekDay(static_cast<DayOfWeek>(7)), 6);
}

TEST_F(GameClock, ConvertsToAndFromMilliseconds) {
    DateTime epoch(1970, 1, 1);
    EXPECT_EQ(Util::gettimeof64bit(epoch), 0);
    EXPECT_EQ(Util::gettimeof64bit(epoch + TimeSpan(5000)), 0);
    EXPECT_EQ(Util::gettimeof64bit(epoch + TimeSpan(15000)), 1.5);
    EXPECT_EQ(Util::gettimeof64bit(0.5), DateTime::MinValue);
    EXPECT_EQ(Util::gettimeof64bit(86'400'000.0), DateTime(1970, 1, 2));

    int64_t now = Util::gettimeof64bit();
    EXPECT_EQ(Util::gettimeof64bit(static_cast<double>(now)), Util::GetCurrentTime());
    EXPECT_EQ(Util::GetEventTime(now + 90'900), 90);
    EXPECT_EQ(Util::GetEventTime(now - 1'900), -1);
}

TEST_F(GameClock, CountersResetEachDay) {
    int count = -1;
    DateTime update;
    EXPECT_EQ(Util::getCountPerDayTime({2024, 5, 14, 1}, 3, count, update), TimeSpan::FromHours(13.5));
    EXPECT_EQ(count, 3);
    EXPECT_EQ(update, DateTime(2024, 5, 14, 1));
    Util::getCountPerDayTime({2023, 5, 14, 1}, 3, count, update);
    EXPECT_EQ(count, 0);
    EXPECT_EQ(update, DateTime(2024, 5, 14));
    EXPECT_EQ(Util::gettimeoftruncate({2024, 5, 14, 10, 30}, 4), DateTime(2024, 5, 14, 20));
}

TEST_F(GameClock, RankingWindow) {
    DateTime end(2024, 5, 14, 9);
    struct {
        DateTime now;
        bool isOpen;
    } cases[] = {{{2024, 5, 14, 0, 59, 59}, false},
                 {{2024, 5, 14, 1}, true},
                 {{2024, 5, 14, 2, 59, 59}, true},
                 {{2024, 5, 14, 3}, false},
                 {{2024, 5, 15, 1, 30}, false}};
    for (auto& [now, isOpen] : cases) {
        Now(now);
        EXPECT_EQ(Util::isRankCalcTime(end), isOpen) << now.ToString();
    }
    Now({2024, 5, 14, 1});
    DateTime refresh;
    EXPECT_TRUE(Util::isRefreshRankTime(end, refresh));
    EXPECT_FALSE(Util::isRefreshRankTime(end, refresh));
    Clock::Advance(TimeSpan::FromSeconds(120.001));
    EXPECT_TRUE(Util::isRefreshRankTime(end, refresh));
}

TEST_F(GameClock, ConvertsToAndFromText) {
    std::vector<std::string> errors;
    auto previous = Log::SetSink([&](Log::Level, std::string_view line) { errors.emplace_back(line); });
    DateTime time(2020, 1, 1);
    EXPECT_FALSE(Util::StringToDateTime("", time));
    EXPECT_EQ(errors.size(), 0u);
    EXPECT_FALSE(Util::StringToDateTime("2024-13-01 00:00:00", time));
    EXPECT_EQ(errors.size(), 1u);
    EXPECT_EQ(time, DateTime(2020, 1, 1));
    EXPECT_TRUE(Util::StringToDateTime("2024-12-01", time, "yyyy-MM-dd"));
    EXPECT_EQ(Util::DateTimeToString(time), "2024-12-01 00:00:00");
    Log::SetSink(previous);

    EXPECT_EQ(Util::gettimestamp(), "2024-05-14 10:30:00.000");
    EXPECT_EQ(Util::getDateFormat(time), "12/01/2024 00:00:00");
    EXPECT_EQ(Util::SetLocalTime(time.AddMilliseconds(999)), time);
    EXPECT_EQ(Util::SetLocalTime(time).GetMark(), DateTime::Mark::Local);
}

TEST_F(GameClock, ElapsedTimeSurvivesTickOverflow) {
    EXPECT_FLOAT_EQ(Util::GetElapsedTickTime(2'147'483'000, -2'147'483'000), 1.296f);
}
