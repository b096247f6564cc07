#include "engine/text/TextLayout.h"

#include <unicode/ubidi.h>
#include <unicode/uchar.h>

#include "engine/text/TextSplitter.h"

namespace {

// Relative to the font size.
constexpr float linePitch = 1.25f, middleToBaseline = 0.36f, evenEnough = 0.5f;
constexpr float smallestSize = 4, largestSize = 4096, sizeStep = 0.5f;
constexpr float maxWidth = 1e5f;  // in wider boxes, floats are too coarse for EvenOutLines to finish

float ClampSize(float size) {
    return size > smallestSize ? std::min(size, largestSize) : smallestSize;
}

}  // namespace

TextLayout::TextLayout(std::string_view text, const TextStyle& style)
    : _style(style),
      _markup(text, style.markup, style.color),
      _pieces(SplitText(_markup, style, LineEnds::BetweenPhrases)) {
    bool isFree = style.overflow == TextOverflow::FitText;
    // If a side of the box is 0, the text isn't limited in that direction.
    _limit.x = !isFree && style.box.x > 0 ? style.box.x : INFINITY;
    _limit.y = !isFree && style.box.y > 0 && style.overflow != TextOverflow::GrowHeight ? style.box.y : INFINITY;
    BreakToFit();

    for (auto& line : _lines) {
        PlacePieces(line);
        _textSize.x = std::max(_textSize.x, line.width * _size);
    }
    _textSize.y = _size + Pitch() * float(_lines.size() - 1);
    _boxSize = isFree ? _textSize : style.box;
    if (style.overflow == TextOverflow::GrowHeight) _boxSize.y = _textSize.y;
}

void TextLayout::BreakToFit() {
    bool fits = BreakAt(ClampSize(_style.size));
    if (!fits && HasPhrases(_markup)) {
        _pieces = SplitText(_markup, _style, LineEnds::AfterAnyLetter);
        fits = BreakAt(ClampSize(_style.size));
    }
    if (!fits && _style.overflow == TextOverflow::Shrink) {
        // Shrink in whole steps, so that labels of nearly the same size share their drawn letters.
        int fitting = int(smallestSize / sizeStep), tooBig = int(std::ceil(_size / sizeStep));
        while (tooBig - fitting > 1) {
            int middle = (fitting + tooBig) / 2;
            (BreakAt(float(middle) * sizeStep) ? fitting : tooBig) = middle;
        }
        BreakAt(float(fitting) * sizeStep);
    }
    if (_breaker.HasWideWord()) {
        _breaker.CutWidePieces(_limit.x / _size);
        BreakAt(_size);
    }
    size_t fittingLines = std::max(1, LinesInHeight(_limit.y));
    if (_lines.size() > fittingLines)
        _lines.resize(fittingLines);
    else if (_lines.size() > 1 && _style.align.x == 0.5f && _limit.x < maxWidth)
        EvenOutLines();
}

// Breaks centred text as narrowly as possible without adding a line, so that the last line isn't a single word.
void TextLayout::EvenOutLines() {
    float enough = _limit.x / _size, tooNarrow = enough / 2;
    while (enough - tooNarrow > evenEnough) {
        const float middle = (enough + tooNarrow) / 2;
        const bool fits = _breaker.Break(middle).size() == _lines.size() && !_breaker.HasWideWord();
        (fits ? enough : tooNarrow) = middle;
    }
    _lines = _breaker.Break(enough);
}

// Breaks the text at this font size, and returns whether it fits without cutting a word in two.
bool TextLayout::BreakAt(float size) {
    _size = size;
    _lines = _breaker.Break(_limit.x / size);
    return !_breaker.HasWideWord() && int(_lines.size()) <= LinesInHeight(_limit.y);
}

void TextLayout::PlacePieces(const TextBreaker::Line& line) {
    uint32_t visibleEnd = line.end;
    while (visibleEnd > line.begin && _pieces[visibleEnd - 1].isBlank) --visibleEnd;

    std::vector<UBiDiLevel> levels;
    for (uint32_t at = line.begin; at < visibleEnd; ++at) levels.push_back(_pieces[at].level);
    std::vector<int32_t> order(levels.size());
    ubidi_reorderVisual(levels.data(), int32_t(levels.size()), order.data());

    float x = 0;
    auto place = [&](TextPiece& piece) {
        piece.x = x;
        x += piece.width;
    };
    for (int32_t at : order) place(_pieces[line.begin + at]);
    for (uint32_t at = visibleEnd; at < line.end; ++at) place(_pieces[at]);
}

int TextLayout::LinesInHeight(float height) const {
    float most = _style.maxLines > 0 ? float(_style.maxLines) : 1e9f;
    if (height < _size) return 0;
    return int(std::min(most, 1 + (height - _size) / Pitch()));
}

float TextLayout::Pitch() const {
    // The extra space shrinks with the letters.
    float extra = std::isfinite(_style.lineSpacing) ? _style.lineSpacing / ClampSize(_style.size) : 0;
    return std::clamp(linePitch + extra, 0.1f, 100.0f) * _size;
}

float TextLayout::LineMiddle(int line) const {
    float top = _boxSize.y / 2 - (_boxSize.y - _textSize.y) * (1 - _style.align.y);
    return top - _size / 2 - Pitch() * float(line);
}

Vec2 TextLayout::LineStart(int line) const {
    float free = _boxSize.x - _lines[line].width * _size;
    return {free * _style.align.x - _boxSize.x / 2, LineMiddle(line) - middleToBaseline * _size};
}

std::span<const TextPiece> TextLayout::Line(int line) const {
    return std::span(_pieces).subspan(_lines[line].begin, _lines[line].end - _lines[line].begin);
}

uint32_t TextLayout::FirstLetter(int line) const {
    uint32_t piece = line < LineCount() ? _lines[line].begin : _lines.back().end;
    return piece < _pieces.size() ? _pieces[piece].begin : uint32_t(_markup.letters.size());
}

std::string TextLayout::Letters(int line) const {
    uint32_t begin = FirstLetter(line), end = FirstLetter(line + 1);
    while (end > begin && u_isWhitespace(_markup.letters[end - 1])) --end;
    return ToUtf8(std::u16string_view(_markup.letters).substr(begin, end - begin));
}

int TextLayout::LineAt(float y) const {
    const float line = std::round((LineMiddle(0) - y) / Pitch());
    return line > 0 ? int(std::min(line, float(LineCount() - 1))) : 0;  // NaN gives 0, too
}

const TextPiece* TextLayout::PieceAt(int line, float x) const {
    const TextPiece* nearest = nullptr;
    float least = INFINITY;
    for (auto& piece : Line(line)) {
        float distance = std::max({piece.x - x, x - piece.x - piece.width, 0.0f});
        if (distance < least) nearest = &piece, least = distance;
    }
    return nearest;
}

std::string TextLayout::LinkAt(Vec2 point) const {
    if (_markup.links.empty()) return {};
    int line = LineAt(point.y);
    if (std::abs(point.y - LineMiddle(line)) > Pitch() / 2) return {};

    float x = (point.x - LineStart(line).x) / _size;
    const TextPiece* piece = PieceAt(line, x);
    if (!piece || x < piece->x || x > piece->x + piece->width) return {};
    for (auto& link : _markup.links)
        if (piece->begin >= link.begin && piece->begin < link.end) return link.address;
    return {};
}

Vec2 TextLayout::CaretAt(size_t index) const {
    auto& origins = _markup.origins;
    uint32_t letter = uint32_t(std::lower_bound(origins.begin(), origins.end() - 1, index) - origins.begin());
    int line = LineCount() - 1;
    while (line > 0 && FirstLetter(line) > letter) --line;

    float x = 0;
    for (auto& piece : Line(line))
        if (piece.begin <= letter) x = piece.x + piece.CaretAt(letter);
    return {LineStart(line).x + x * _size, LineMiddle(line)};
}

size_t TextLayout::IndexAt(Vec2 point) const {
    int line = LineAt(point.y);
    float x = (point.x - LineStart(line).x) / _size;
    const TextPiece* piece = PieceAt(line, x);
    if (!piece) return _markup.origins[FirstLetter(line)];

    auto distance = [&](uint32_t letter) { return std::abs(piece->x + piece->CaretAt(letter) - x); };
    uint32_t nearest = piece->begin;
    if (piece->font)
        for (uint32_t end : piece->SyllableEnds())
            if (distance(end) < distance(nearest)) nearest = end;
    return _markup.origins[nearest];
}
