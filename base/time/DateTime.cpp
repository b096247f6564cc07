#include "base/time/DateTime.h"

#include <fmt/format.h>

#include <cmath>
#include <span>

#include <chrono>

#include "base/text/Trim.h"

namespace {

constexpr int64_t daysTo1970 = DateTime::UnixEpoch.Ticks() / TimeSpan::ticksPerDay;
constexpr const char* monthNames[] = {"January", "February", "March",     "April",   "May",      "June",
                                      "July",    "August",   "September", "October", "November", "December"};
constexpr const char* dayNames[] = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
constexpr const char* halfDayNames[] = {"AM", "PM"};

std::chrono::year_month_day Calendar(int64_t ticks) {
    return std::chrono::sys_days(std::chrono::days(ticks / TimeSpan::ticksPerDay - daysTo1970));
}

std::optional<int64_t> TicksOf(int year, int month, int day, int hour, int minute, int second, int fraction) {
    // Check the ranges first, because the std::chrono types keep only the low byte of a month or day.
    bool inRange = year >= 1 && year <= 9999 && month >= 1 && month <= 12 && day >= 1 && day <= 31 && hour >= 0 &&
                   hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60 && fraction >= 0 &&
                   fraction < TimeSpan::ticksPerSecond;
    if (!inRange) return {};
    auto date = std::chrono::year(year) / month / day;
    if (!date.ok()) return {};
    int64_t days = std::chrono::sys_days(date).time_since_epoch().count() + daysTo1970;
    return ((days * 24 + hour) * 60 + minute) * 60 * TimeSpan::ticksPerSecond + second * TimeSpan::ticksPerSecond +
           fraction;
}

// One piece of a date pattern: a run of the same pattern letter, or literal text if `letter` is 0.
struct Piece {
    char letter = 0;
    int count = 0;
    std::string_view text;
};

Piece TakePiece(std::string_view& pattern) {
    char first = pattern[0];
    size_t length = 1;
    Piece piece;
    if (std::string_view("yMdHhmsfFtK").find(first) != std::string_view::npos) {
        length = std::min(pattern.find_first_not_of(first), pattern.size());
        piece = {first, static_cast<int>(length), {}};
    } else if (first == '\'' || first == '"') {
        auto end = std::min(pattern.find(first, 1), pattern.size());
        piece.text = pattern.substr(1, end - 1);
        length = std::min(end + 1, pattern.size());
    } else if (first == '\\' && pattern.size() > 1) {
        piece.text = pattern.substr(1, 1);
        length = 2;
    } else {
        piece.text = pattern.substr(0, 1);
    }
    pattern.remove_prefix(length);
    return piece;
}

// Parses a date piece by piece. The private functions return whether the text matched.
class Reader {
public:
    explicit Reader(std::string_view text) : _rest(text) {}

    std::optional<DateTime> Read(std::string_view pattern) {
        while (!pattern.empty()) {
            auto piece = TakePiece(pattern);
            // ToString omits the decimal point if an F fraction is 0, so skip both if the text has no point here.
            if (piece.text == "." && pattern.starts_with('F') && !_rest.starts_with('.')) {
                TakePiece(pattern);
                continue;
            }
            if (!(piece.letter ? Field(piece) : Text(piece.text))) return {};
        }
        if (_halfDay >= 0) _hour = _hour >= 1 && _hour <= 12 ? _hour % 12 + 12 * _halfDay : -1;
        auto ticks = TicksOf(_year, _month, _day, _hour, _minute, _second, _fraction);
        return _rest.empty() && ticks ? std::optional(DateTime::FromTicks(*ticks, _mark)) : std::nullopt;
    }

private:
    bool Field(const Piece& piece) {
        int most = std::max(piece.count, 2);
        switch (piece.letter) {
            case 'y': return piece.count == 2 ? Number(_year, 2, 2) && (_year += 2000) : Number(_year, 4, 4);
            case 'M':
                return piece.count > 2 ? Name(_month, monthNames, piece.count) : Number(_month, piece.count, most);
            case 'd': {
                int weekday;
                return piece.count > 2 ? Name(weekday, dayNames, piece.count) : Number(_day, piece.count, most);
            }
            case 'H':
            case 'h': return Number(_hour, piece.count, most);
            case 'm': return Number(_minute, piece.count, most);
            case 's': return Number(_second, piece.count, most);
            case 'f': return Fraction(piece.count, piece.count);
            case 'F': return Fraction(0, piece.count);
            case 't': {
                bool found = Name(_halfDay, halfDayNames, piece.count == 1 ? 1 : 4);
                --_halfDay;
                return found;
            }
            case 'K':
                if (!Text("Z")) return Offset();
                _mark = DateTime::Mark::Universal;
                return true;
        }
        return false;
    }

    // Skips a UTC offset such as +09:00, because times are kept as they were written.
    bool Offset() {
        int hours, minutes;
        return !(Text("+") || Text("-")) || (Number(hours, 2, 2) && Text(":") && Number(minutes, 2, 2));
    }

    bool Text(std::string_view text) {
        if (!_rest.starts_with(text)) return false;
        _rest.remove_prefix(text.size());
        return true;
    }

    bool Number(int& value, int fewest, int most) {
        int digits = 0;
        value = 0;
        for (; digits < most && !_rest.empty() && _rest[0] >= '0' && _rest[0] <= '9'; ++digits) {
            value = value * 10 + _rest[0] - '0';
            _rest.remove_prefix(1);
        }
        return digits >= fewest;
    }

    bool Fraction(int fewest, int most) {
        auto before = _rest.size();
        if (most > 7 || !Number(_fraction, fewest, most)) return false;
        for (auto digits = before - _rest.size(); digits < 7; ++digits) _fraction *= 10;
        return true;
    }

    // Reads one of `names` and sets `value` to its place in the list, counted from 1. `letters` is the number of
    // letters in the pattern: up to three stand for that many letters of the name ("MMM" for "Mar"), more for the whole
    // name.
    bool Name(int& value, std::span<const char* const> names, int letters) {
        for (value = 1; value <= static_cast<int>(names.size()); ++value)
            if (Text(std::string_view(names[value - 1]).substr(0, letters > 3 ? 99 : letters))) return true;
        return false;
    }

    std::string_view _rest;
    int _year = 1, _month = 1, _day = 1, _hour = 0, _minute = 0, _second = 0, _fraction = 0;
    int _halfDay = -1;
    DateTime::Mark _mark = DateTime::Mark::None;
};

void AppendFraction(std::string& text, int fraction, const Piece& piece) {
    auto digits = fmt::format("{:07}", fraction).substr(0, piece.count);
    if (piece.letter == 'F') {
        digits.erase(digits.find_last_not_of('0') + 1);
        if (digits.empty() && text.ends_with('.')) text.pop_back();
    }
    text += digits;
}

}  // namespace

TimeSpan TimeSpan::FromMilliseconds(double amount, double unit) {
    constexpr double most = 9e14;
    double milliseconds = std::round(amount * unit);
    if (!(std::abs(milliseconds) <= most)) throw std::out_of_range("time span too long");
    return TimeSpan(static_cast<int64_t>(milliseconds) * ticksPerMillisecond);
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, int millisecond) {
    auto ticks = TicksOf(year, month, day, hour, minute, second, 0);
    if (!ticks || millisecond < 0 || millisecond > 999) throw std::out_of_range("no such date");
    _ticks = *ticks + millisecond * TimeSpan::ticksPerMillisecond;
}

DateTime DateTime::FromTicks(int64_t ticks, Mark mark) {
    if (ticks < MinValue._ticks || ticks > MaxValue._ticks) throw std::out_of_range("date outside the calendar");
    return DateTime(ticks, mark);
}

int DateTime::Year() const {
    return static_cast<int>(Calendar(_ticks).year());
}

int DateTime::Month() const {
    return static_cast<int>(static_cast<unsigned>(Calendar(_ticks).month()));
}

int DateTime::Day() const {
    return static_cast<int>(static_cast<unsigned>(Calendar(_ticks).day()));
}

int DateTime::DayOfYear() const {
    return (*this - DateTime(Year(), 1, 1)).Days() + 1;
}

DateTime DateTime::AddMonths(int months) const {
    auto date = Calendar(_ticks) + std::chrono::months(months);
    if (!date.ok()) date = date.year() / date.month() / std::chrono::last;
    int64_t days = std::chrono::sys_days(date).time_since_epoch().count() + daysTo1970;
    return FromTicks(days * TimeSpan::ticksPerDay + TimeOfDay().Ticks(), _mark);
}

DateTime DateTime::operator+(TimeSpan span) const {
    int64_t ticks;
    if (__builtin_add_overflow(_ticks, span.Ticks(), &ticks)) ticks = -1;
    return FromTicks(ticks, _mark);
}

std::string DateTime::ToString(std::string_view pattern) const {
    std::string text;
    auto number = [&](int value, int digits) { fmt::format_to(std::back_inserter(text), "{:0{}}", value, digits); };
    auto name = [&](const char* full, int letters) {
        text += std::string_view(full).substr(0, letters > 3 ? 99 : letters);
    };
    while (!pattern.empty()) {
        auto piece = TakePiece(pattern);
        int digits = std::min(piece.count, 2);
        switch (piece.letter) {
            case 'y': piece.count > 2 ? number(Year(), piece.count) : number(Year() % 100, digits); break;
            case 'M': piece.count > 2 ? name(monthNames[Month() - 1], piece.count) : number(Month(), digits); break;
            case 'd':
                piece.count > 2 ? name(dayNames[static_cast<int>(DayOfWeek())], piece.count) : number(Day(), digits);
                break;
            case 'H': number(Hour(), digits); break;
            case 'h': number((Hour() + 11) % 12 + 1, digits); break;
            case 'm': number(Minute(), digits); break;
            case 's': number(Second(), digits); break;
            case 'f':
            case 'F': AppendFraction(text, static_cast<int>(_ticks % TimeSpan::ticksPerSecond), piece); break;
            case 't': name(halfDayNames[Hour() / 12], digits); break;
            case 'K': text += _mark == Mark::Universal ? "Z" : ""; break;
            default: text += piece.text;
        }
    }
    return text;
}

std::optional<DateTime> DateTime::TryParse(std::string_view text, std::string_view pattern) {
    return Reader(text).Read(pattern);
}

std::optional<DateTime> DateTime::TryParseAny(std::string_view text) {
    static constexpr std::string_view dates[] = {"yyyy-M-d", "yyyy/M/d",    "yyyy.M.d",
                                                 "M/d/yyyy", "MMM d, yyyy", "MMMM d, yyyy"};
    static constexpr std::string_view times[] = {"",          " H:m:s.FFFFFFFK", "'T'H:m:s.FFFFFFFK", " H:m", "'T'H:mK",
                                                 " h:m:s tt", " h:m tt"};
    text = Trim(text);
    for (auto date : dates)
        for (auto time : times)
            if (auto value = TryParse(text, std::string(date).append(time))) return value;
    return {};
}
