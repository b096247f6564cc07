#pragma once

#include <concepts>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <variant>

#include "base/numbers/Decimal.h"
#include "base/time/DateTime.h"

// A value that is put into a text. Texts are only looked at, so make arguments in the call that uses them.
class TextArgument {
public:
    template <std::integral T>
    TextArgument(T value) : _value(Decimal(value)) {}
    TextArgument(bool value) : _value(std::string_view(value ? "True" : "False")) {}
    TextArgument(float value) : _value(Floating{value, 7}) {}
    TextArgument(double value) : _value(Floating{value, 15}) {}
    TextArgument(const Decimal& value) : _value(value) {}
    TextArgument(DateTime value) : _value(value) {}
    TextArgument(std::string_view value) : _value(value) {}
    TextArgument(const std::string& value) : _value(std::string_view(value)) {}
    TextArgument(const char* value) : _value(std::string_view(value)) {}

    // Formats of numbers: N2 (groups of thousands), F2, D2 (whole numbers, padded), P0, "0 %" and %0 (a share in
    // percent), the forms of a word as in day|days, and patterns such as #,0.### or 000; of dates: see DateTime. Halves
    // are rounded away from zero. Throws std::invalid_argument for any other format.
    std::string ToString(std::string_view format = {}) const;

private:
    struct Floating {
        double value;
        int digits;  // significant ones
    };

    std::variant<Decimal, Floating, std::string_view, DateTime> _value;
};

// Fills in the places of a text that comes from outside: {0}, {1:N0}, {0,5} (right-aligned), {0,-5:F1}; {{ and }} are
// braces. A text that does not fit its arguments is logged and returned as it is.
std::string FormatTextList(std::string_view text, std::span<const TextArgument> arguments);

template <class... Arguments>
std::string FormatText(std::string_view text, const Arguments&... arguments) {
    return FormatTextList(text, std::initializer_list<TextArgument>{arguments...});
}

// The places of a text, which a translation fills in as well. A language may do without the word that goes with a
// number, so "{0:day|days}" is no place, and "{0:P0}" is the same place as "{0:%0}".
std::multiset<std::string_view> PlacesIn(std::string_view text);

// Puts another text wherever that part stands; false when it stands nowhere.
bool ReplaceAll(std::string& text, std::string_view part, std::string_view replacement);
