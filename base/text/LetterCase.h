#pragma once

#include <string>

// Upper and lower case. Only A to Z are converted, regardless of the system's locale.
namespace Util {

constexpr char ToLower(char letter) {
    return letter >= 'A' && letter <= 'Z' ? char(letter + 'a' - 'A') : letter;
}
constexpr char ToUpper(char letter) {
    return letter >= 'a' && letter <= 'z' ? char(letter + 'A' - 'a') : letter;
}

inline std::string ToLower(std::string text) {
    for (char& letter : text) letter = ToLower(letter);
    return text;
}
inline std::string ToUpper(std::string text) {
    for (char& letter : text) letter = ToUpper(letter);
    return text;
}

}  // namespace Util
