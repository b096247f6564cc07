#include "base/time/GameClock.h"

#include <fmt/format.h>

#include "base/Log.h"

namespace {

constexpr std::string_view storedForm = "yyyy-MM-dd HH:mm:ss";

bool isServerTime = false;
DateTime _serverTime;  // MinValue until SetServerTime is called
DateTime _updateTime;  // the device's time when _serverTime was set

DateTime DeviceTime() {
    return Clock::UtcNow().AddHours(9);
}

int WeekOfYear(DateTime date, int firstDay, bool fromFirstFullWeek) {
    int day = date.DayOfYear() - 1;
    int newYearsWeekday = (static_cast<int>(date.DayOfWeek()) - day % 7 + 7) % 7;
    int daysBeforeFirstWeek = (firstDay - newYearsWeekday + 7) % 7;  // days before the first week that begins this year
    if (!fromFirstFullWeek) return (day - daysBeforeFirstWeek + 7) / 7 + (daysBeforeFirstWeek > 0);
    if (day < daysBeforeFirstWeek) return WeekOfYear(date.AddDays(-day - 1), firstDay, true);
    return (day - daysBeforeFirstWeek) / 7 + 1;
}

}  // namespace

DateTime Util::GetCurrentTime() {
    return isServerTime ? GetServerTime() : DeviceTime();
}

void Util::UseServerTime(bool isUse) {
    isServerTime = isUse;
}

void Util::SetServerTime(DateTime serverTime) {
    _serverTime = serverTime.WithMark(DateTime::Mark::Universal);  // the same mark as that of DeviceTime()
    _updateTime = DeviceTime();
}

DateTime Util::GetServerTime() {
    if (_serverTime == DateTime::MinValue) return DeviceTime();
    return _serverTime.AddMilliseconds((DeviceTime() - _updateTime).TotalMilliseconds());
}

int64_t Util::gettimeof64bit() {
    return (DeviceTime() - DateTime::UnixEpoch).Ticks() / TimeSpan::ticksPerMillisecond;
}

double Util::gettimeof64bit(DateTime time) {
    double milliseconds = (time - DateTime::UnixEpoch).TotalMilliseconds();
    return milliseconds < 1 ? 0 : milliseconds;
}

DateTime Util::gettimeof64bit(double time) {
    return time < 1 ? DateTime::MinValue : DateTime::UnixEpoch.AddMilliseconds(time);
}

int Util::GetEventTime(int64_t eventTime) {
    double seconds =
        (DateTime::UnixEpoch.AddMilliseconds(static_cast<double>(eventTime)) - DeviceTime()).TotalSeconds();
    if (std::abs(seconds) > INT32_MAX) throw std::out_of_range("event time too far away");
    return static_cast<int>(seconds);
}

int Util::getyearmonthday() {
    return getyearmonthday(DeviceTime());
}

int Util::getyearmonthday(DateTime time) {
    return getyearmonth(time) * 100 + time.Day();
}

int Util::getyearmonth() {
    return getyearmonth(DeviceTime());
}

int Util::getyearmonth(DateTime time) {
    return time.Year() * 100 + time.Month();
}

int Util::getweekofyear(DateTime date, int dayOfWeek, int calendarWeekRule) {
    if (calendarWeekRule != 0 && calendarWeekRule != 1)
        throw std::invalid_argument(fmt::format("abnormal calendarWeekRule({})", calendarWeekRule));
    if (date == DateTime::MinValue || date == DateTime::MaxValue) date = GetCurrentTime();

    int week = WeekOfYear(date, dayOfWeek, calendarWeekRule == 1);
    bool isPreviousYear = calendarWeekRule == 1 && date.Month() == 1 && date.Day() < 7 && week > 50;
    return (date.Year() - isPreviousYear) * 100 + week;
}

DateTime Util::GetCurrentDayAtMidnight() {
    return GetCurrentTime().Date();
}

DateTime Util::GetCurrentDayAtMidnight(DateTime curTime) {
    return curTime.Date();
}

DateTime Util::GetNextDayAtMidnight(int day) {
    return GetCurrentDayAtMidnight().AddDays(day);
}

DateTime Util::GetCurrentWeekDay(DayOfWeek dayOfWeek) {
    return GetCurrentWeekDay(GetCurrentTime(), dayOfWeek);
}

DateTime Util::GetCurrentWeekDay(DateTime now, DayOfWeek dayOfWeek) {
    return now.Date().AddDays(static_cast<int>(dayOfWeek) - static_cast<int>(now.DayOfWeek()));
}

DateTime Util::GetNextDayOfWeekAtMidnight(DayOfWeek dayOfWeek) {
    return GetNextDayOfWeekAtMidnight(dayOfWeek, GetCurrentTime());
}

DateTime Util::GetNextDayOfWeekAtMidnight(DayOfWeek dayOfWeek, DateTime curTime) {
    int days = (static_cast<int>(dayOfWeek) - static_cast<int>(curTime.DayOfWeek()) + 7) % 7;
    return curTime.Date().AddDays(days ? days : 7);
}

DateTime Util::GetNextMondayAtMidnight() {
    return GetNextDayOfWeekAtMidnight(DayOfWeek::Monday);
}

int Util::FindDayOfWeekDay(DayOfWeek find) {
    // Design data may name a weekday that does not exist.
    if (find < DayOfWeek::Sunday || find > DayOfWeek::Saturday) return 6;
    auto today = GetCurrentTime();
    return (GetNextDayOfWeekAtMidnight(find, today) - today.Date()).Days();
}

DateTime Util::gettimeoftruncate(DateTime time, int hour) {
    return time.Date().AddHours(24 - hour);
}

TimeSpan Util::getCountPerDayTime(DateTime lastUpdateTime, int apCount, int& upCount, DateTime& afterLastUpdateTime) {
    auto now = GetCurrentTime();
    bool isToday = now.Date() == lastUpdateTime.Date();
    upCount = isToday ? apCount : 0;
    afterLastUpdateTime = isToday ? lastUpdateTime : now.Date();
    return now.Date().AddDays(1) - now;
}

bool Util::isRankCalcTime(DateTime pvpEnd) {
    auto now = GetCurrentTime();
    return now.Date() == pvpEnd.Date() && now.Hour() >= _RankStartHour && now.Hour() < _RankEndHour;
}

bool Util::isRefreshRankTime(DateTime pvpEnd, DateTime& refreshTime) {
    auto now = GetCurrentTime();
    if (!isRankCalcTime(pvpEnd) || refreshTime >= now) return false;
    refreshTime = now.AddMinutes(2);
    return true;
}

std::string Util::gettimestamp() {
    return GetCurrentTime().ToString("yyyy-MM-dd HH:mm:ss.fff");
}

std::string Util::DateTimeToString(DateTime time, std::string_view format) {
    return time.ToString(format.empty() ? storedForm : format);
}

bool Util::StringToDateTime(std::string_view strTime, DateTime& result, std::string_view format) {
    if (strTime.empty()) return false;
    auto time = DateTime::TryParse(strTime, format.empty() ? storedForm : format);
    if (!time) return Log::Error(fmt::format("\"{}\" is not a date", strTime)), false;
    result = *time;
    return true;
}

std::string Util::getDateFormat(DateTime date) {
    return date.ToString("MM/dd/yyyy HH:mm:ss");
}

std::string Util::getDateFormat2(DateTime date) {
    return date.ToString("HH:mm:ss");
}

DateTime Util::SetLocalTime(DateTime time) {
    return (time - TimeSpan(time.Ticks() % TimeSpan::ticksPerSecond)).WithMark(DateTime::Mark::Local);
}

int Util::GetTickCount() {
    return Clock::TickCount();
}

float Util::GetElapsedTickTime(int tickTime_Start, int tickTime_End) {
    // The difference is correct even if the count has wrapped around in between.
    auto elapsed = static_cast<uint32_t>(tickTime_End) - static_cast<uint32_t>(tickTime_Start);
    return static_cast<float>(static_cast<int32_t>(elapsed)) / 1000;
}
