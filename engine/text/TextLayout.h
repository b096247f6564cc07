#pragma once

#include <span>

#include "engine/text/TextBreaker.h"
#include "engine/text/TextMarkup.h"
#include "engine/text/TextStyle.h"

// Breaks text into lines and places them in their box.
class TextLayout {
public:
    TextLayout(std::string_view text, const TextStyle& style);
    TextLayout(const TextLayout&) = delete;

    const TextStyle& Style() const { return _style; }
    float FontSize() const { return _size; }
    Vec2 BoxSize() const { return _boxSize; }
    Vec2 TextSize() const { return _textSize; }

    int LineCount() const { return int(_lines.size()); }
    std::span<const TextPiece> Line(int line) const;
    std::string Letters(int line) const;
    // Returns where a line starts on its baseline.
    Vec2 LineStart(int line) const;

    std::string LinkAt(Vec2 point) const;
    Vec2 CaretAt(size_t index) const;
    size_t IndexAt(Vec2 point) const;

private:
    void BreakToFit();
    bool BreakAt(float size);
    void EvenOutLines();
    void PlacePieces(const TextBreaker::Line& line);
    int LinesInHeight(float height) const;
    float Pitch() const;
    float LineMiddle(int line) const;
    int LineAt(float y) const;
    uint32_t FirstLetter(int line) const;
    // Returns the piece of a line that is nearest to `x`, which is relative to the font size. Null in an empty line.
    const TextPiece* PieceAt(int line, float x) const;

    TextStyle _style;
    TextMarkup _markup;
    std::vector<TextPiece> _pieces;
    TextBreaker _breaker{_pieces};
    std::vector<TextBreaker::Line> _lines;
    float _size = 0;
    Vec2 _limit, _boxSize, _textSize;
};
