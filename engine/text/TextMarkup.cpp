#include "engine/text/TextMarkup.h"

#include <unicode/utf16.h>
#include <unicode/utf8.h>

#include <charconv>

namespace {

// More than a label can show or anyone would read. For a million Chinese characters without a space, the search for
// line breaks would take minutes.
constexpr size_t maxLetters = 30'000;
constexpr std::string_view colorEnd = "[-]", linkStart = "[url=", linkEnd = "[/url]";

// Returns the letter to show, or 0 for none.
char32_t Shown(char32_t letter) {
    if (letter == '\t') return ' ';
    if (letter == 0x2028 || letter == 0x2029) return '\n';
    // Leaves out marks that change the text direction: one in a player's name would also reverse the text after it.
    bool isDirection = (letter >= 0x202a && letter <= 0x202e) || (letter >= 0x2066 && letter <= 0x2069);
    bool isControl = letter < ' ' || (letter >= 0x7f && letter < 0xa0) || isDirection;
    return isControl && letter != '\n' ? 0 : letter;
}

}  // namespace

TextMarkup::TextMarkup(std::string_view source, bool parsesTags, Color color)
    : colors{{0, color}}, _lastLinkEnd(source.rfind(linkEnd)) {
    letters.reserve(std::min(source.size(), maxLetters));
    origins.reserve(letters.capacity() + 1);
    size_t at = 0;
    while (at < source.size() && letters.size() < maxLetters) {
        if (size_t length = parsesTags && source[at] == '[' ? ReadTag(source, at) : 0) {
            at += length;
            continue;
        }
        uint32_t origin = uint32_t(at);
        char32_t letter;
        U8_NEXT_OR_FFFD(source.data(), at, source.size(), letter);
        letter = Shown(letter);
        if (letter == 0) continue;
        if (letter > 0xffff) letters += U16_LEAD(letter), origins.push_back(origin);
        letters += letter > 0xffff ? U16_TRAIL(letter) : char16_t(letter);
        origins.push_back(origin);
    }
    origins.push_back(uint32_t(at));
}

size_t TextMarkup::ReadTag(std::string_view source, size_t at) {
    std::string_view rest = source.substr(at);
    uint32_t place = uint32_t(letters.size());

    if (rest.starts_with(colorEnd) && !_outerColors.empty()) {
        colors.push_back({place, _outerColors.back()});
        _outerColors.pop_back();
        return colorEnd.size();
    }
    if (rest.size() >= 8 && rest[7] == ']') {
        unsigned rgb;
        auto [end, error] = std::from_chars(&rest[1], &rest[7], rgb, 16);
        if (error != std::errc() || end != &rest[7]) return 0;
        _outerColors.push_back(colors.back().color);
        colors.push_back({place, Color::Hex(rgb, colors.front().color.a)});
        return 8;
    }
    if (rest.starts_with(linkStart) && !_isInLink && _lastLinkEnd != source.npos && at < _lastLinkEnd) {
        // This always finds a bracket, because a [/url] follows: _lastLinkEnd was checked above.
        size_t end = rest.find_first_of("[]", linkStart.size());
        if (rest[end] == '[') return 0;
        links.push_back({place, place, std::string(rest.substr(linkStart.size(), end - linkStart.size()))});
        _isInLink = true;
        return end + 1;
    }
    if (rest.starts_with(linkEnd) && _isInLink) {
        links.back().end = place;
        _isInLink = false;
        return linkEnd.size();
    }
    return 0;
}
