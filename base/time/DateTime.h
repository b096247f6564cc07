#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// A duration in ticks of 100 nanoseconds. The From functions round to whole milliseconds.
class TimeSpan {
public:
    static constexpr int64_t ticksPerMillisecond = 10'000;
    static constexpr int64_t ticksPerSecond = 1000 * ticksPerMillisecond;
    static constexpr int64_t ticksPerDay = 86'400 * ticksPerSecond;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(int64_t ticks) : _ticks(ticks) {}

    static TimeSpan FromDays(double days) { return FromMilliseconds(days, 86'400'000); }
    static TimeSpan FromHours(double hours) { return FromMilliseconds(hours, 3'600'000); }
    static TimeSpan FromMinutes(double minutes) { return FromMilliseconds(minutes, 60'000); }
    static TimeSpan FromSeconds(double seconds) { return FromMilliseconds(seconds, 1000); }
    static TimeSpan FromMilliseconds(double amount, double unit = 1);

    constexpr int64_t Ticks() const { return _ticks; }

    // The components of a span such as "1 day 2:03:04.005"; all are negative if the span is.
    constexpr int Days() const { return static_cast<int>(_ticks / ticksPerDay); }
    constexpr int Hours() const { return static_cast<int>(_ticks / (3600 * ticksPerSecond) % 24); }
    constexpr int Minutes() const { return static_cast<int>(_ticks / (60 * ticksPerSecond) % 60); }
    constexpr int Seconds() const { return static_cast<int>(_ticks / ticksPerSecond % 60); }
    constexpr int Milliseconds() const { return static_cast<int>(_ticks / ticksPerMillisecond % 1000); }

    // The whole span in one unit.
    constexpr double TotalDays() const { return static_cast<double>(_ticks) / ticksPerDay; }
    constexpr double TotalHours() const { return static_cast<double>(_ticks) / (3600 * ticksPerSecond); }
    constexpr double TotalMinutes() const { return static_cast<double>(_ticks) / (60 * ticksPerSecond); }
    constexpr double TotalSeconds() const { return static_cast<double>(_ticks) / ticksPerSecond; }
    constexpr double TotalMilliseconds() const { return static_cast<double>(_ticks) / ticksPerMillisecond; }

    constexpr TimeSpan operator-() const { return TimeSpan(-_ticks); }
    constexpr TimeSpan operator+(TimeSpan other) const { return TimeSpan(_ticks + other._ticks); }
    constexpr TimeSpan operator-(TimeSpan other) const { return TimeSpan(_ticks - other._ticks); }
    constexpr auto operator<=>(const TimeSpan&) const = default;

private:
    int64_t _ticks = 0;
};

enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

// A date and time from 0001-01-01 to 9999-12-31, with a precision of 100 nanoseconds. The mark is only stored with the
// value: nothing converts between time zones, and comparisons ignore it. Results out of range throw std::out_of_range.
class DateTime {
public:
    enum class Mark : uint8_t { None, Universal, Local };

    // Many records use MinValue for "not set".
    static const DateTime MinValue;
    static const DateTime MaxValue;
    static const DateTime UnixEpoch;

    constexpr DateTime() = default;
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0);
    static DateTime FromTicks(int64_t ticks, Mark mark = Mark::None);

    int Year() const;
    int Month() const;
    int Day() const;
    int DayOfYear() const;
    ::DayOfWeek DayOfWeek() const { return static_cast<::DayOfWeek>((_ticks / TimeSpan::ticksPerDay + 1) % 7); }
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    int Millisecond() const { return TimeOfDay().Milliseconds(); }
    constexpr int64_t Ticks() const { return _ticks; }

    DateTime Date() const { return *this - TimeOfDay(); }
    TimeSpan TimeOfDay() const { return TimeSpan(_ticks % TimeSpan::ticksPerDay); }

    Mark GetMark() const { return _mark; }
    DateTime WithMark(Mark mark) const { return FromTicks(_ticks, mark); }

    DateTime AddMonths(int months) const;  // gives the last day of the month if the day doesn't exist there
    DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
    DateTime AddHours(double hours) const { return *this + TimeSpan::FromHours(hours); }
    DateTime AddMinutes(double minutes) const { return *this + TimeSpan::FromMinutes(minutes); }
    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
    DateTime AddMilliseconds(double milliseconds) const { return *this + TimeSpan::FromMilliseconds(milliseconds); }

    DateTime operator+(TimeSpan span) const;
    DateTime operator-(TimeSpan span) const { return *this + -span; }
    TimeSpan operator-(DateTime other) const { return TimeSpan(_ticks - other._ticks); }
    friend bool operator==(DateTime a, DateTime b) { return a._ticks == b._ticks; }
    friend auto operator<=>(DateTime a, DateTime b) { return a._ticks <=> b._ticks; }

    // Pattern letters: yyyy yy, MMMM MMM MM M, dddd ddd dd d, HH H, hh h, mm m, ss s, f to fffffff (F without trailing
    // zeros), tt t (AM/PM), K ("Z" for universal time). 'Quoted' text and all other characters are copied.
    std::string ToString(std::string_view pattern = "yyyy-MM-dd HH:mm:ss") const;

    // Parses what ToString writes with the same pattern. Also accepts two digits for a single letter, and for K a UTC
    // offset, which is ignored. Returns nullopt for any other text.
    static std::optional<DateTime> TryParse(std::string_view text, std::string_view pattern = "yyyy-MM-dd HH:mm:ss");

    // Accepts the usual ways to write a date and time: 2024-01-31 09:00, 2024-01-31T09:00:00Z, 1/31/2024 9:00:00 AM...
    static std::optional<DateTime> TryParseAny(std::string_view text);

private:
    constexpr DateTime(int64_t ticks, Mark mark) : _ticks(ticks), _mark(mark) {}

    int64_t _ticks = 0;  // since 0001-01-01
    Mark _mark = Mark::None;
};

inline constexpr DateTime DateTime::MinValue;
inline constexpr DateTime DateTime::MaxValue{3'155'378'975'999'999'999, Mark::None};
inline constexpr DateTime DateTime::UnixEpoch{719'162 * TimeSpan::ticksPerDay, Mark::None};  // 1970-01-01
