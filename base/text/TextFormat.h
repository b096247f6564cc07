#pragma once

#include <concepts>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <variant>

#include "base/numbers/Decimal.h"
#include "base/time/DateTime.h"

// A value to insert into a string. Strings are referenced, not copied, so create the argument in the call that uses it.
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

    // Number formats: N2 (groups of thousands), F2, D2 (whole numbers, padded), P0, "0 %" and %0 (percentages), plural
    // forms as in day|days, and patterns such as #,0.### or 000. For date formats, see DateTime. Rounds half away from
    // zero. Throws std::invalid_argument for any other format.
    std::string ToString(std::string_view format = {}) const;

private:
    struct Floating {
        double value;
        int digits;  // number of significant digits
    };

    std::variant<Decimal, Floating, std::string_view, DateTime> _value;
};

// Fills in the placeholders of a string that comes from outside: {0}, {1:N0}, {0,5} (right-aligned), {0,-5:F1}. Literal
// braces are written {{ and }}. If the placeholders don't match the arguments, an error is logged and the string is
// returned unchanged.
std::string FormatTextList(std::string_view text, std::span<const TextArgument> arguments);

template <class... Arguments>
std::string FormatText(std::string_view text, const Arguments&... arguments) {
    return FormatTextList(text, std::initializer_list<TextArgument>{arguments...});
}

// Returns the placeholders that a translation must contain as well. Plurals such as "{0:day|days}" are left out,
// because some languages don't need them, and all percent formats count as the same placeholder.
std::multiset<std::string_view> PlaceholdersIn(std::string_view text);

// Replaces every occurrence of `part`. Returns false if there is none.
bool ReplaceAll(std::string& text, std::string_view part, std::string_view replacement);
