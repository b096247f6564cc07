#pragma once

#include <string>
#include <string_view>

// Texts are UTF-8 everywhere. Each broken sequence of bytes reads as one U+FFFD.
namespace Utf8 {

constexpr char32_t replacement = 0xFFFD;

// Takes the first character off the text, which must not be empty.
char32_t TakeFirst(std::string_view& text);

// How many characters (code points) the text has.
size_t Count(std::string_view text);
// Its length in UTF-16, by which the limits of names are meant.
size_t Count16(std::string_view text);

std::u32string Decode(std::string_view text);
std::string Encode(std::u32string_view characters);
void Append(std::string& text, char32_t character);

}  // namespace Utf8
