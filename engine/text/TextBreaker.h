#pragma once

#include "engine/text/TextPiece.h"

// Puts the pieces of a text into lines. Widths are in parts of the letters' size.
class TextBreaker {
public:
    struct Line {
        uint32_t begin, end;  // pieces
        float width;          // blanks at the end hang over
    };

    explicit TextBreaker(std::vector<TextPiece>& pieces) : _pieces(pieces) {}

    // There is always a line, and one more behind a last line end.
    std::vector<Line> Break(float width);
    // Whether the last break left a word that is wider than a line, or cut it between two pieces.
    bool HasWideWord() const { return _hasWideWord; }
    // Cuts pieces that are wider than a line, so that the next break finds room for them.
    void CutWidePieces(float width);

private:
    uint32_t LineEnd(uint32_t begin, float width);
    Line MakeLine(uint32_t begin, uint32_t end) const;

    std::vector<TextPiece>& _pieces;
    bool _hasWideWord = false;
};
