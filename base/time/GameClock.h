#pragma once

#include <string>

#include "base/time/Clock.h"
#include "base/time/DateTime.h"

// The game clock, nine hours ahead of universal time all year round, and the date rules on it: every day, week and
// month of the game turns at its midnight. Functions without a date use the present moment.
namespace Util {

DateTime GetCurrentTime();

// With the server's time in use, the game clock goes on from the last server time that was set. The present of
// GetEventTime, getyearmonthday, getyearmonth and gettimeof64bit is always that of the device.
void UseServerTime(bool isUse);
void SetServerTime(DateTime serverTime);
DateTime GetServerTime();

// Milliseconds since 1970 on the game clock. Below 1 they stand for "not set", and so does DateTime::MinValue.
int64_t gettimeof64bit();
double gettimeof64bit(DateTime time);
DateTime gettimeof64bit(double time);
// Whole seconds until that moment, negative once it has passed. Throws when they do not fit.
int GetEventTime(int64_t eventTime);

// Keys that compare like the dates: 20240307, 202403 and, for weeks, 202453.
int getyearmonthday();
int getyearmonthday(DateTime time);
int getyearmonth();
int getyearmonth(DateTime time);
// Rule 0 counts weeks from 1 January on, rule 1 from the first full week: the days before it belong to the last week
// of the year before. The present stands in for a date that is not set.
int getweekofyear(DateTime date = DateTime::MinValue, int dayOfWeek = 1, int calendarWeekRule = 1);

DateTime GetCurrentDayAtMidnight();
DateTime GetCurrentDayAtMidnight(DateTime curTime);
DateTime GetNextDayAtMidnight(int day);
// That weekday within the Sunday-to-Saturday week of the date.
DateTime GetCurrentWeekDay(DayOfWeek dayOfWeek);
DateTime GetCurrentWeekDay(DateTime now, DayOfWeek dayOfWeek);
// The next such weekday, one to seven days ahead.
DateTime GetNextDayOfWeekAtMidnight(DayOfWeek dayOfWeek);
DateTime GetNextDayOfWeekAtMidnight(DayOfWeek dayOfWeek, DateTime curTime);
DateTime GetNextMondayAtMidnight();
int FindDayOfWeekDay(DayOfWeek find);
DateTime gettimeoftruncate(DateTime time, int hour);

// For counters that start anew each day: keeps apCount while lastUpdateTime is of today, else the count is 0 and the
// update time today's midnight. Returns the time left until the next midnight.
TimeSpan getCountPerDayTime(DateTime lastUpdateTime, int apCount, int& upCount, DateTime& afterLastUpdateTime);

// The hours after a ranking has ended in which it is worked out, and whether to ask for it again (every 2 minutes).
constexpr int _RankStartHour = 1;
constexpr int _RankEndHour = 3;
bool isRankCalcTime(DateTime pvpEnd);
bool isRefreshRankTime(DateTime pvpEnd, DateTime& refreshTime);

// An empty format is "yyyy-MM-dd HH:mm:ss", the form in which dates are stored.
std::string gettimestamp();
std::string DateTimeToString(DateTime time, std::string_view format = {});
bool StringToDateTime(std::string_view strTime, DateTime& result, std::string_view format = {});
std::string getDateFormat(DateTime date);
std::string getDateFormat2(DateTime date);  // the time of day alone
DateTime SetLocalTime(DateTime time);

int GetTickCount();
float GetElapsedTickTime(int tickTime_Start, int tickTime_End);

}  // namespace Util
