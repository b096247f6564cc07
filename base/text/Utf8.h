#pragma once

#include <string>
#include <string_view>

// All texts are UTF-8. Invalid bytes decode to U+FFFD.
namespace Utf8 {

constexpr char32_t replacement = 0xFFFD;

// Removes and returns the first character of the text, which must not be empty.
char32_t TakeFirst(std::string_view& text);

// Returns the number of characters (code points).
size_t Count(std::string_view text);
// Returns the length in UTF-16 code units, in which limits for names are measured.
size_t Count16(std::string_view text);

std::u32string Decode(std::string_view text);
std::string Encode(std::u32string_view characters);
void Append(std::string& text, char32_t character);

}  // namespace Utf8
