#pragma once

#include <string>

#include "base/time/Clock.h"
#include "base/time/DateTime.h"

// The game clock, which is always nine hours ahead of UTC, and the date rules based on it: every day, week and month of
// the game begins at its midnight. Functions without a date parameter use the current time.
namespace Util {

DateTime GetCurrentTime();

// While server time is in use, the game clock continues from the last server time that was set. GetEventTime,
// getyearmonthday, getyearmonth and gettimeof64bit always use the device's time instead.
void UseServerTime(bool isUse);
void SetServerTime(DateTime serverTime);
DateTime GetServerTime();

// Milliseconds since 1970 on the game clock. Values below 1 mean "not set" and correspond to DateTime::MinValue.
int64_t gettimeof64bit();
double gettimeof64bit(DateTime time);
DateTime gettimeof64bit(double time);
// Returns the whole seconds until `eventTime`, negative if it has passed. Throws if they don't fit an int.
int GetEventTime(int64_t eventTime);

// Numbers that sort like the dates: 20240307, 202403 and, for weeks, 202453.
int getyearmonthday();
int getyearmonthday(DateTime time);
int getyearmonth();
int getyearmonth(DateTime time);
// With `calendarWeekRule` 0, week 1 begins on 1 January. With 1, it is the first full week, and the days before it
// belong to the last week of the previous year. If the date isn't set, the current time is used.
int getweekofyear(DateTime date = DateTime::MinValue, int dayOfWeek = 1, int calendarWeekRule = 1);

DateTime GetCurrentDayAtMidnight();
DateTime GetCurrentDayAtMidnight(DateTime curTime);
DateTime GetNextDayAtMidnight(int day);
// Returns the given weekday of the date's week, which runs from Sunday to Saturday.
DateTime GetCurrentWeekDay(DayOfWeek dayOfWeek);
DateTime GetCurrentWeekDay(DateTime now, DayOfWeek dayOfWeek);
// Returns the next given weekday, one to seven days ahead.
DateTime GetNextDayOfWeekAtMidnight(DayOfWeek dayOfWeek);
DateTime GetNextDayOfWeekAtMidnight(DayOfWeek dayOfWeek, DateTime curTime);
DateTime GetNextMondayAtMidnight();
int FindDayOfWeekDay(DayOfWeek find);
DateTime gettimeoftruncate(DateTime time, int hour);

// For counters that reset every day. If `lastUpdateTime` is today, `upCount` becomes `apCount`; otherwise it becomes 0
// and the update time today's midnight. Returns the time left until the next midnight.
TimeSpan getCountPerDayTime(DateTime lastUpdateTime, int apCount, int& upCount, DateTime& afterLastUpdateTime);

// On the day that a ranking ends, its result is calculated between these hours. isRefreshRankTime returns whether to
// request the result again, at most every 2 minutes.
constexpr int _RankStartHour = 1;
constexpr int _RankEndHour = 3;
bool isRankCalcTime(DateTime pvpEnd);
bool isRefreshRankTime(DateTime pvpEnd, DateTime& refreshTime);

// An empty format means "yyyy-MM-dd HH:mm:ss", in which dates are stored.
std::string gettimestamp();
std::string DateTimeToString(DateTime time, std::string_view format = {});
bool StringToDateTime(std::string_view strTime, DateTime& result, std::string_view format = {});
std::string getDateFormat(DateTime date);
std::string getDateFormat2(DateTime date);  // only the time of day
DateTime SetLocalTime(DateTime time);

int GetTickCount();
float GetElapsedTickTime(int tickTime_Start, int tickTime_End);

}  // namespace Util
