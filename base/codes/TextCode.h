#pragma once

#include <sstream>
#include <string>
#include <string_view>

namespace Util {

// Return the hash as lower-case hexadecimal digits.
std::string md5_hash(std::string_view value);
std::string sha256_hash(std::string_view value);

// Base64 with padding. FromBase64 throws std::invalid_argument if the text isn't valid.
std::string ToBase64(std::string_view bytes);
std::string FromBase64(std::string_view text);

// Escapes a value for use in a URL: everything but letters, digits and -_.~ becomes %XX, so a blank becomes %20.
std::string EscapeURL(std::string_view str);

// Returns the content of a stream without copying it; valid until the stream changes.
inline std::string_view GarbageFreeString(const std::ostringstream& sb) {
    return sb.view();
}

}  // namespace Util
