#pragma once

#include <optional>
#include <string_view>

// Parses a number from outside. Surrounding blanks and one sign are allowed, any other text is not. Integers consist of
// digits only; floats may have "." and an exponent, or be "INF", "-INF" or "NaN". T is one of int16_t, int32_t,
// int64_t, uint8_t, uint16_t, uint32_t, uint64_t, float, double and Decimal.
template <class T>
std::optional<T> TryParseNumber(std::string_view text);

// Like TryParseNumber, but throws std::invalid_argument if the text isn't a valid number or doesn't fit T.
template <class T>
T ParseNumber(std::string_view text);

class Decimal;

namespace Util {

// Truncates towards zero; throws std::out_of_range if the whole part doesn't fit.
int getdoubletoint(double value);

float CalcPercent(float fCur, float fTotal);

// Returns nullopt for an empty string; otherwise throws like ParseNumber.
std::optional<Decimal> ToNullableDecimal(std::string_view val);

}  // namespace Util
