#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Geometry.h"
#include "engine/text/Font.h"

// Letters that are measured and drawn together: at most one word, with a single font, script, direction and colour.
struct TextPiece {
    std::u16string_view letters{};
    uint32_t begin = 0;          // the index of the first letter in the text
    const Font* font = nullptr;  // null for a line break
    Font::Reading reading{};
    uint8_t level = 0;  // nesting depth of the text direction; odd levels run right to left
    Color color{};
    bool isBlank = false;
    bool mayBreakBefore = false;
    // Relative to the font size, so that text is measured only once for all sizes.
    float width = 0, x = 0;

    uint32_t End() const { return begin + uint32_t(letters.size()); }
    void Measure();
    // Returns the index after each syllable. Between syllables, a caret can stand and a word that is too long can be
    // cut.
    std::vector<uint32_t> SyllableEnds() const;
    // Returns the position of a caret before a letter, measured from the piece's left end.
    float CaretAt(uint32_t letter) const;
    // Returns a piece with only the letters from index `from` to `to`, which is exclusive.
    TextPiece Part(uint32_t from, uint32_t to) const;
};

std::string ToUtf8(std::u16string_view letters);
