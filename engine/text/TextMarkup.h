#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Geometry.h"

// What a text shows, letter by letter, once broken bytes, control characters and (if it is read) markup are gone.
struct TextMarkup {
    struct ColorChange {
        uint32_t at;
        Color color;
    };
    struct Link {
        uint32_t begin, end;
        std::string address;
    };

    TextMarkup(std::string_view source, bool isRead, Color color);

    std::u16string letters;
    std::vector<uint32_t> origins;    // for each letter the byte that it comes from, and one more for the end
    std::vector<ColorChange> colors;  // the first is at 0
    std::vector<Link> links;

private:
    // The length of the tag at a place; 0 if there is none, or it makes no sense there.
    size_t ReadTag(std::string_view source, size_t at);

    std::vector<Color> _outerColors;
    bool _isInLink = false;
    size_t _lastLinkEnd;
};
