#include "engine/text/TextBlock.h"

#include "engine/text/TextLayout.h"
#include "engine/text/TextPainter.h"

void TextBlock::SetText(std::string_view text) {
    if (text == _text) return;
    _text = text;
    _layout = nullptr;
}

void TextBlock::SetStyle(const TextStyle& style) {
    if (style == _style) return;
    _style = style;
    _layout = nullptr;
}

const TextLayout& TextBlock::Layout() const {
    if (!_layout) {
        _layout = std::make_shared<TextLayout>(_text, _style);
        _raster = {};
        _rasterScale = 0;
    }
    return *_layout;
}

Vec2 TextBlock::Size() const {
    return Layout().BoxSize();
}
Vec2 TextBlock::TextSize() const {
    return Layout().TextSize();
}
float TextBlock::FontSize() const {
    return Layout().FontSize();
}
int TextBlock::LineCount() const {
    return Layout().LineCount();
}
std::string TextBlock::Line(int line) const {
    return Layout().Letters(line);
}
std::string TextBlock::LinkAt(Vec2 point) const {
    return Layout().LinkAt(point);
}
Vec2 TextBlock::CaretAt(size_t index) const {
    return Layout().CaretAt(index);
}
size_t TextBlock::IndexAt(Vec2 point) const {
    return Layout().IndexAt(point);
}

const TextRaster& TextBlock::Raster(float pixelsPerUnit) const {
    // While an object rotates, rounding changes its scale slightly from frame to frame.
    auto isSame = [&](float scale) { return std::abs(pixelsPerUnit - scale) <= 0.001f * scale; };
    const TextLayout& layout = Layout();
    bool isMoving = !isSame(_askedScale);
    _askedScale = pixelsPerUnit;
    // Even in motion, a picture that is stretched too far would look blurred.
    bool serves = isMoving && pixelsPerUnit < 2 * _rasterScale && pixelsPerUnit > _rasterScale / 4;
    if (!serves && !isSame(_rasterScale)) {
        _raster = PaintText(layout, pixelsPerUnit);
        _rasterScale = pixelsPerUnit;
    }
    return _raster;
}
