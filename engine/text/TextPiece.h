#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Geometry.h"
#include "engine/text/Font.h"

// Letters that are measured and drawn in one go: a word at most, of one font, script, direction and colour.
struct TextPiece {
    std::u16string_view letters{};
    uint32_t begin = 0;          // the place of the first in the text
    const Font* font = nullptr;  // none for a line's end
    Font::Reading reading{};
    uint8_t level = 0;  // how deep directions are nested; odd ones run to the left
    Color color{};
    bool isBlank = false;
    bool mayBreakBefore = false;
    // In parts of the letters' size, so that a text is measured once for every size.
    float width = 0, x = 0;

    uint32_t End() const { return begin + uint32_t(letters.size()); }
    void Measure();
    // The places behind its syllables. Between two of them a caret can stand and a word that is too long be cut.
    std::vector<uint32_t> SyllableEnds() const;
    // Where a caret stands before a letter, from the left end.
    float CaretAt(uint32_t letter) const;
    // The letters up to a place, or from there on.
    TextPiece Part(uint32_t from, uint32_t to) const;
};

std::string ToUtf8(std::u16string_view letters);
