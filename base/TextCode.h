#pragma once

#include <string>
#include <string_view>

namespace Util {

// 64 lower-case hexadecimal digits.
std::string sha256_hash(std::string_view value);

// For a value in an address: everything but letters, digits and -_.~ becomes %XX, a blank %20.
std::string EscapeURL(std::string_view str);

}  // namespace Util
