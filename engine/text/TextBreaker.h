#pragma once

#include "engine/text/TextPiece.h"

// Breaks text into lines, piece by piece. Widths are relative to the font size.
class TextBreaker {
public:
    struct Line {
        uint32_t begin, end;  // indices of pieces; `end` is exclusive
        float width;          // not counting the blanks at the end
    };

    explicit TextBreaker(std::vector<TextPiece>& pieces) : _pieces(pieces) {}

    // Returns at least one line. After a line break at the end of the text, there is another, empty one.
    std::vector<Line> Break(float width);
    // Whether the last call of Break found a word that is wider than a line. Break leaves such a word too wide, or cuts
    // it between two of its pieces.
    bool HasWideWord() const { return _hasWideWord; }
    // Cuts pieces that are wider than a line, so that the next call of Break can fit them in.
    void CutWidePieces(float width);

private:
    uint32_t LineEnd(uint32_t begin, float width);
    Line MakeLine(uint32_t begin, uint32_t end) const;

    std::vector<TextPiece>& _pieces;
    bool _hasWideWord = false;
};
