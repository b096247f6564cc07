#pragma once

#include <sstream>
#include <string>
#include <string_view>

namespace Util {

// As lower-case hexadecimal digits.
std::string md5_hash(std::string_view value);
std::string sha256_hash(std::string_view value);

// With padding. What is no such text throws std::invalid_argument.
std::string ToBase64(std::string_view bytes);
std::string FromBase64(std::string_view text);

// For a value in an address: everything but letters, digits and -_.~ becomes %XX, a blank %20.
std::string EscapeURL(std::string_view str);

// What a builder holds, without a copy: good until the builder changes.
inline std::string_view GarbageFreeString(const std::ostringstream& sb) {
    return sb.view();
}

}  // namespace Util
