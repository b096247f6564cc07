#include "engine/text/TextBreaker.h"

namespace {

constexpr float rounding = 0.01f;

// Returns where to cut a piece, so that as much as possible fits in a line, but at least one syllable.
uint32_t CutPlace(const TextPiece& piece, float width) {
    auto ends = piece.SyllableEnds();
    auto tooFar = std::partition_point(ends.begin() + 1, ends.end(), [&](uint32_t end) {
        return piece.Part(piece.begin, end).width <= width + rounding;
    });
    return tooFar[-1];
}

}  // namespace

std::vector<TextBreaker::Line> TextBreaker::Break(float width) {
    _hasWideWord = false;
    std::vector<Line> lines;
    uint32_t begin = 0;
    do {
        uint32_t end = LineEnd(begin, width);
        lines.push_back(MakeLine(begin, end));
        begin = end;
    } while (begin < _pieces.size());
    if (!_pieces.empty() && !_pieces.back().font) lines.push_back({begin, begin, 0});
    return lines;
}

uint32_t TextBreaker::LineEnd(uint32_t begin, float width) {
    float x = 0;
    for (uint32_t at = begin; at < _pieces.size(); ++at) {
        const TextPiece& piece = _pieces[at];
        if (!piece.font) return at + 1;
        x += piece.width;
        if (x <= width + rounding || piece.isBlank) continue;
        for (uint32_t back = at; back > begin; --back)
            if (_pieces[back].mayBreakBefore) return back;
        _hasWideWord = true;
        if (at > begin) return at;
    }
    return uint32_t(_pieces.size());
}

TextBreaker::Line TextBreaker::MakeLine(uint32_t begin, uint32_t end) const {
    uint32_t visibleEnd = end;
    while (visibleEnd > begin && _pieces[visibleEnd - 1].isBlank) --visibleEnd;
    float width = 0;
    for (uint32_t at = begin; at < visibleEnd; ++at) width += _pieces[at].width;
    return {begin, end, width};
}

void TextBreaker::CutWidePieces(float width) {
    std::vector<TextPiece> pieces;
    pieces.reserve(_pieces.size());
    for (TextPiece& piece : _pieces) {
        while (piece.width > width + rounding && !piece.isBlank) {
            uint32_t cut = CutPlace(piece, width);
            if (cut == piece.End()) break;
            pieces.push_back(piece.Part(piece.begin, cut));
            piece = piece.Part(cut, piece.End());
        }
        pieces.push_back(piece);
    }
    _pieces = std::move(pieces);
}
