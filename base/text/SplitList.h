#pragma once

#include <string_view>
#include <vector>

// Lists written as texts with commas: "3,,4," holds 3 and 4. A part that is no T throws std::invalid_argument.
namespace Util {

// T is std::string, int16_t, int32_t, int64_t, float, double or Decimal. Whole numbers may be written with a fraction,
// which is rounded, halves to even; one that T cannot hold throws std::overflow_error.
template <class T>
std::vector<T> GetSplitList(std::string_view str);

// Appends to a list; here whole numbers must be written as such.
template <class T>
void GetSplitList(std::string_view str, std::vector<T>& targetList);

}  // namespace Util
