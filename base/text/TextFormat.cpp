#include "base/text/TextFormat.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "base/Log.h"
#include "base/numbers/Numbers.h"
#include "base/text/Plurals.h"
#include "base/text/Utf8.h"

namespace {

constexpr int decimalsLimit = 99;
// Limits for texts from outside, which could otherwise fill the memory with blanks or with repeated arguments.
constexpr int maxPlaceholderWidth = 1000;
constexpr size_t maxTextLength = 1 << 20;

[[noreturn]] void ThrowUnknownFormat(std::string_view format) {
    throw std::invalid_argument(fmt::format("unknown format \"{}\"", format));
}

// The decimal digits of a number; the first `whole` of them are before the point.
struct Digits {
    bool negative = false;
    std::string digits;
    int whole = 0;

    explicit Digits(const Decimal& value) : negative(value.IsNegative()), digits(value.ToString()) {
        if (negative) digits.erase(0, 1);
        whole = static_cast<int>(std::min(digits.find('.'), digits.size()));
        if (value.Scale() > 0) digits.erase(whole, 1);
    }

    Digits(double value, int count) : negative(std::signbit(value)) {
        auto text = fmt::format("{:.{}e}", std::abs(value), count - 1);  // d.ddde+xx
        auto exponent = text.find('e');
        whole = ParseNumber<int>(std::string_view(text).substr(exponent + 1)) + 1;
        digits = text.substr(0, 1) + text.substr(2, exponent - 2);
    }

    void Round(int decimals) {
        int kept = whole + decimals;
        if (kept >= static_cast<int>(digits.size())) return;
        bool isUp = kept >= 0 && digits[kept] >= '5';
        digits.resize(std::max(kept, 0));
        if (!isUp) return;
        while (!digits.empty() && digits.back() == '9') digits.pop_back();
        if (digits.empty()) {
            digits = "1";
            ++whole;
        } else {
            ++digits.back();
        }
    }

    // Formats the number with at least `minWholeDigits` digits before the point and `minDecimals` to `maxDecimals`
    // after it.
    std::string Fixed(int minWholeDigits, int minDecimals, int maxDecimals, bool isGrouped) {
        Round(maxDecimals);
        DropZeros();
        std::string text;
        for (int place = std::max(whole, minWholeDigits); place > 0; --place) {
            text += At(whole - place);
            if (isGrouped && place > 1 && place % 3 == 1) text += ',';
        }
        int decimals = std::max(static_cast<int>(digits.size()) - whole, minDecimals);
        if (decimals > 0) text += '.';
        for (int i = 0; i < decimals; ++i) text += At(whole + i);
        return negative && !digits.empty() ? "-" + text : text;
    }

private:
    char At(int index) const { return index >= 0 && index < static_cast<int>(digits.size()) ? digits[index] : '0'; }

    // Drops zeros at both ends, because a 0 is only shown where the format requires it.
    void DropZeros() {
        digits.erase(digits.find_last_not_of('0') + 1);
        auto zeros = std::min(digits.find_first_not_of('0'), digits.size());
        digits.erase(0, zeros);
        whole = digits.empty() ? 0 : whole - static_cast<int>(zeros);
    }
};

std::string General(double value, int count) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
    Digits digits(value, count);
    if (value == 0 || (digits.whole > -4 && digits.whole <= count)) return digits.Fixed(1, 0, decimalsLimit, false);
    int exponent = std::exchange(digits.whole, 1) - 1;
    return fmt::format("{}E{}{:02}", digits.Fixed(1, 0, decimalsLimit, false), exponent < 0 ? '-' : '+',
                       std::abs(exponent));
}

// Formats a number by a pattern such as "#,0.###": a 0 stands for a digit that is always shown, a # for one that is
// shown only if needed.
std::string Pattern(Digits& number, std::string_view pattern) {
    auto point = std::min(pattern.find('.'), pattern.size());
    auto whole = pattern.substr(0, point), decimals = pattern.substr(std::min(point + 1, pattern.size()));
    if (whole.find_first_not_of("0#,") != whole.npos || decimals.find_first_not_of("0#") != decimals.npos)
        ThrowUnknownFormat(pattern);

    auto firstZero = std::min(whole.find('0'), whole.size());
    auto minWholeDigits =
        std::ranges::count(whole.substr(firstZero), '0') + std::ranges::count(whole.substr(firstZero), '#');
    auto minDecimals = decimals.find_last_of('0') + 1;
    return number.Fixed(static_cast<int>(minWholeDigits), static_cast<int>(minDecimals),
                        static_cast<int>(decimals.size()), whole.find(',') != whole.npos);
}

// Formats a percentage by a pattern such as "%0" or "0 %". A non-breaking space keeps the number and the sign together.
std::string Percentage(Digits& number, std::string_view pattern) {
    if (pattern.find_first_of("0#") == pattern.npos) ThrowUnknownFormat(pattern);
    number.whole += 2;
    if (pattern.starts_with('%')) {
        auto text = Pattern(number, pattern.substr(1));
        return text.insert(text.starts_with('-') ? 1 : 0, "%");
    }
    constexpr std::string_view hardSpace = "\u00a0";
    const auto end = pattern.find_last_of("0#") + 1;
    const auto sign = pattern.substr(end);
    if (sign != "%" && sign != " %" && sign != "\u00a0%") ThrowUnknownFormat(pattern);
    auto text = Pattern(number, pattern.substr(0, end));
    if (sign != "%") text += hardSpace;
    return text + '%';
}

std::string Number(Digits number, std::string_view format, bool isInteger) {
    char kind = format[0] & ~0x20;  // upper case
    if (format.find('%') != format.npos) return Percentage(number, format);
    if (kind != 'N' && kind != 'F' && kind != 'D' && kind != 'P') return Pattern(number, format);

    auto count = format.size() > 1 ? TryParseNumber<uint8_t>(format.substr(1)) : kind == 'D' ? 1 : 2;
    if (!count || *count > decimalsLimit || (kind == 'D' && !isInteger)) ThrowUnknownFormat(format);
    if (kind == 'P') {
        number.whole += 2;
        return number.Fixed(1, *count, *count, true) + '%';
    }
    return kind == 'D' ? number.Fixed(*count, 0, 0, false) : number.Fixed(1, *count, *count, kind == 'N');
}

// Formats one placeholder, given without its braces: index[,width][:format]
std::string FormatPlaceholder(std::string_view place, std::span<const TextArgument> arguments) {
    auto colon = std::min(place.find(':'), place.size());
    auto format = place.substr(std::min(colon + 1, place.size()));
    auto comma = std::min(place.find(','), colon);
    auto index = ParseNumber<uint32_t>(place.substr(0, comma));
    if (index >= arguments.size()) throw std::invalid_argument("too few arguments");

    auto text = arguments[index].ToString(format);
    if (comma == colon) return text;
    int width = ParseNumber<int>(place.substr(comma + 1, colon - comma - 1));
    if (width < -maxPlaceholderWidth || width > maxPlaceholderWidth) throw std::invalid_argument("place too wide");
    int blanks = std::max(std::abs(width) - static_cast<int>(Utf8::Count(text)), 0);
    return text.insert(width > 0 ? 0 : text.size(), blanks, ' ');
}

std::string Compose(std::string_view text, std::span<const TextArgument> arguments) {
    std::string result;
    while (!text.empty()) {
        auto brace = std::min(text.find_first_of("{}"), text.size());
        result += text.substr(0, brace);
        text.remove_prefix(brace);
        if (text.empty()) break;

        if (text.size() > 1 && text[0] == text[1]) {
            result += text[0];
            text.remove_prefix(2);
            continue;
        }
        auto end = text.find('}');
        if (text[0] == '}' || end == text.npos) throw std::invalid_argument("single brace");
        result += FormatPlaceholder(text.substr(1, end - 1), arguments);
        if (result.size() > maxTextLength) throw std::invalid_argument("text too long");
        text.remove_prefix(end + 1);
    }
    return result;
}

}  // namespace

std::string TextArgument::ToString(std::string_view format) const {
    if (auto text = std::get_if<std::string_view>(&_value)) return std::string(*text);
    if (auto date = std::get_if<DateTime>(&_value))
        return date->ToString(format.empty() ? "MM/dd/yyyy HH:mm:ss" : format);
    if (format.find('|') != format.npos)
        return std::string(Plurals::Choose(format, ParseNumber<double>(ToString("F0"))));
    if (auto decimal = std::get_if<Decimal>(&_value))
        return format.empty() ? decimal->ToString() : Number(Digits(*decimal), format, decimal->Scale() == 0);

    auto [value, digits] = std::get<Floating>(_value);
    if (format.empty() || !std::isfinite(value)) return General(value, digits);
    return Number(Digits(value, digits), format, false);
}

std::string FormatTextList(std::string_view text, std::span<const TextArgument> arguments) {
    try {
        return Compose(text, arguments);
    } catch (const std::invalid_argument& error) {
        Log::Error(fmt::format("text \"{}\" does not fit its {} arguments: {}", text, arguments.size(), error.what()));
        return std::string(text);
    }
}

std::multiset<std::string_view> PlaceholdersIn(std::string_view text) {
    std::multiset<std::string_view> places;
    for (size_t at = 0; (at = text.find('{', at)) != text.npos; ++at) {
        auto place = text.substr(at, text.find('}', at) - at);
        if (place.find('|') != place.npos) continue;
        const auto format = std::min(place.find(':'), place.size() - 1) + 1;
        const bool isPercentage = place.find('%', format) != place.npos || place.substr(format).starts_with('P');
        places.insert(isPercentage ? place.substr(0, format) : place);
    }
    return places;
}

bool ReplaceAll(std::string& text, std::string_view part, std::string_view replacement) {
    size_t at = text.find(part);
    bool isFound = at != text.npos;
    for (; at != text.npos; at = text.find(part, at + replacement.size())) text.replace(at, part.size(), replacement);
    return isFound;
}
