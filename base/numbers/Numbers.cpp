#include "base/numbers/Numbers.h"

#include <fmt/format.h>

#include <stdexcept>

#include <charconv>
#include <limits>

#include "base/numbers/Decimal.h"
#include "base/text/Trim.h"

namespace {

template <class T>
std::optional<T> FromChars(std::string_view text) {
    T value;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

template <std::integral T>
std::optional<T> Read(std::string_view text) {
    return FromChars<T>(text);
}

template <std::floating_point T>
std::optional<T> Read(std::string_view text) {
    constexpr T infinity = std::numeric_limits<T>::infinity();
    if (text == "INF") return infinity;
    if (text == "-INF") return -infinity;
    if (text == "NaN") return std::numeric_limits<T>::quiet_NaN();
    // from_chars would also accept other spellings of infinity and NaN.
    return text.find_first_not_of("0123456789.eE+-") == text.npos ? FromChars<T>(text) : std::nullopt;
}

template <std::same_as<Decimal> T>
std::optional<T> Read(std::string_view text) {
    return Decimal::TryParse(text);
}

}  // namespace

template <class T>
std::optional<T> TryParseNumber(std::string_view text) {
    // Fast path: nearly all numbers are plain digits.
    if constexpr (std::integral<T>)
        if (auto value = FromChars<T>(text)) return value;
    text = Trim(text);
    // from_chars doesn't accept a plus sign.
    if (text.starts_with('+')) {
        text.remove_prefix(1);
        if (text.starts_with('+') || text.starts_with('-')) return {};
    }
    return Read<T>(text);
}

template <class T>
T ParseNumber(std::string_view text) {
    auto value = TryParseNumber<T>(text);
    if (!value) throw std::invalid_argument(fmt::format("\"{}\" is not a number or is out of range", text));
    return *value;
}

#define INSTANTIATE(T)                                          \
    template std::optional<T> TryParseNumber(std::string_view); \
    template T ParseNumber(std::string_view);

INSTANTIATE(int16_t)
INSTANTIATE(int32_t)
INSTANTIATE(int64_t)
INSTANTIATE(uint8_t)
INSTANTIATE(uint16_t)
INSTANTIATE(uint32_t)
INSTANTIATE(uint64_t)
INSTANTIATE(float)
INSTANTIATE(double)
INSTANTIATE(Decimal)

int Util::getdoubletoint(double value) {
    if (!(value > INT32_MIN - 1.0 && value < INT32_MAX + 1.0))
        throw std::out_of_range("number too large for an integer");
    return static_cast<int>(value);
}

float Util::CalcPercent(float fCur, float fTotal) {
    return fCur / fTotal * 100;
}

std::optional<Decimal> Util::ToNullableDecimal(std::string_view val) {
    return val.empty() ? std::nullopt : std::optional(ParseNumber<Decimal>(val));
}
