#pragma once

#include <string_view>
#include <vector>

// Parses comma-separated lists, skipping empty parts: "3,,4," gives 3 and 4. Throws std::invalid_argument if a part
// can't be parsed as T.
namespace Util {

// T is std::string, int16_t, int32_t, int64_t, float, double or Decimal. Whole numbers may be written with a fraction,
// which is rounded half to even; a value that T can't hold throws std::overflow_error.
template <class T>
std::vector<T> GetSplitList(std::string_view str);

// Appends to `targetList`. Unlike above, whole numbers must not have a fraction.
template <class T>
void GetSplitList(std::string_view str, std::vector<T>& targetList);

}  // namespace Util
