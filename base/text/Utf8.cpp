#include "base/text/Utf8.h"

char32_t Utf8::TakeFirst(std::string_view& text) {
    auto first = static_cast<unsigned char>(text[0]);
    text.remove_prefix(1);
    if (first < 0x80) return first;

    // The range of the second byte excludes overlong encodings, surrogates and values above U+10FFFF.
    int following = first >= 0xC2 && first <= 0xDF   ? 1
                    : first >= 0xE0 && first <= 0xEF ? 2
                    : first >= 0xF0 && first <= 0xF4 ? 3
                                                     : 0;
    if (following == 0) return replacement;
    unsigned lowest = first == 0xE0 ? 0xA0 : first == 0xF0 ? 0x90 : 0x80;
    unsigned highest = first == 0xED ? 0x9F : first == 0xF4 ? 0x8F : 0xBF;

    char32_t character = first & (0x3F >> following);
    for (; following > 0; --following) {
        unsigned next = text.empty() ? 0 : static_cast<unsigned char>(text[0]);
        if (next < lowest || next > highest) return replacement;
        character = character << 6 | (next & 0x3F);
        text.remove_prefix(1);
        lowest = 0x80;
        highest = 0xBF;
    }
    return character;
}

size_t Utf8::Count(std::string_view text) {
    size_t count = 0;
    for (; !text.empty(); ++count) TakeFirst(text);
    return count;
}

size_t Utf8::Count16(std::string_view text) {
    size_t count = 0;
    while (!text.empty()) count += TakeFirst(text) > 0xFFFF ? 2 : 1;
    return count;
}

std::u32string Utf8::Decode(std::string_view text) {
    std::u32string characters;
    characters.reserve(text.size());
    while (!text.empty()) characters += TakeFirst(text);
    return characters;
}

std::string Utf8::Encode(std::u32string_view characters) {
    std::string text;
    for (char32_t character : characters) Append(text, character);
    return text;
}

void Utf8::Append(std::string& text, char32_t character) {
    if (character > 0x10FFFF || (character >= 0xD800 && character < 0xE000)) character = replacement;
    if (character < 0x80) {
        text += static_cast<char>(character);
        return;
    }
    int following = character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
    text += static_cast<char>((0xFF00 >> (following + 1) & 0xFF) | character >> 6 * following);
    while (following-- > 0) text += static_cast<char>(0x80 | (character >> 6 * following & 0x3F));
}
