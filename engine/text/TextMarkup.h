#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Geometry.h"

// The characters of a string that are shown: without control characters and, if `parsesTags` is true, without markup,
// which becomes `colors` and `links`. Invalid UTF-8 becomes U+FFFD.
struct TextMarkup {
    struct ColorChange {
        uint32_t at;
        Color color;
    };
    struct Link {
        uint32_t begin, end;
        std::string address;
    };

    TextMarkup(std::string_view source, bool parsesTags, Color color);

    std::u16string letters;
    std::vector<uint32_t> origins;    // the byte index in the source for each letter, and one more for the end
    std::vector<ColorChange> colors;  // the first one is always at 0
    std::vector<Link> links;

private:
    // Applies the tag at this index of the source and returns its length. Returns 0 if there is no tag, or one that
    // makes no sense there.
    size_t ReadTag(std::string_view source, size_t at);

    std::vector<Color> _outerColors;
    bool _isInLink = false;
    size_t _lastLinkEnd;
};
