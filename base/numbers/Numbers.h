#pragma once

#include <optional>
#include <string_view>

// Numbers in texts from outside. Blanks around and one sign are fine, anything else than the number is not;
// integers have digits only, floats "." and an exponent, and also "INF", "-INF" and "NaN".
// T is one of int16_t, int32_t, int64_t, uint8_t, uint16_t, uint32_t, uint64_t, float, double and Decimal.
template <class T>
std::optional<T> TryParseNumber(std::string_view text);

// Throws std::invalid_argument when the text is no such number or does not fit T.
template <class T>
T ParseNumber(std::string_view text);

class Decimal;

namespace Util {

// Cut towards zero; throws std::out_of_range when the whole part does not fit.
int getdoubletoint(double value);

float CalcPercent(float fCur, float fTotal);

// None for an empty text; throws like ParseNumber.
std::optional<Decimal> ToNullableDecimal(std::string_view val);

}  // namespace Util
