#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Whole numbers of any size, held as their decimal digits, and their short form: the leading digits and how many
// groups of three digits stand behind them.
namespace Util {

constexpr int64_t _firstNumberUnitLength = 3;

// Keeps 6 to 8 leading digits and drops the rest; shorter numbers stay whole.
void GetBigIntToLongLong(std::string_view number, int64_t& firstNumber, int64_t& multiple);
void GetLongLongToBigInt(int64_t firstNumber, int64_t multiple, std::string& number);

// "1.5E3" is 1500; without an exponent a fraction is dropped. Throws std::invalid_argument when the text is no number
// or its exponent leaves a fraction.
void GetStringToBigInt(std::string_view strNumber, std::string& number);

}  // namespace Util
