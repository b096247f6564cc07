#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Whole numbers of any size, stored as decimal digits, and their short form: the leading digits plus the number of
// three-digit groups that follow.
namespace Util {

constexpr int64_t _firstNumberUnitLength = 3;

// Keeps 6 to 8 leading digits and drops the rest; shorter numbers are kept in full.
void GetBigIntToLongLong(std::string_view number, int64_t& firstNumber, int64_t& multiple);
void GetLongLongToBigInt(int64_t firstNumber, int64_t multiple, std::string& number);

// Converts "1.5E3" to 1500; without an exponent, a fraction is dropped. Throws std::invalid_argument if the text isn't
// a number or if a fraction remains after applying the exponent.
void GetStringToBigInt(std::string_view strNumber, std::string& number);

}  // namespace Util
