#include "engine/widgets/UILabel.h"

#include "engine/drawing/Canvas.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Theme.h"

void UILabel::Fields(FieldReader& fields) {
    UIWidget::Fields(fields);
    TextStyle style = Style();
    std::string text;
    fields("text", text);
    if (const char* size = fields.Text("font")) style.size = Theme::ParseSize(size).value_or(style.size);
    fields("bold", style.bold);
    fields("outline", style.outline);
    fields("outlineColor", style.outlineColor);
    fields("shadow", style.shadow);
    fields("shadowColor", style.shadowColor);
    fields("align", style.align);
    fields("lineSpacing", style.lineSpacing);
    fields("overflow", style.overflow);
    fields("maxLines", style.maxLines);
    fields("markup", style.markup);
    _block.SetStyle(style);
    _block.SetText(text);
}

void UILabel::SetFontSize(float size) {
    TextStyle style = Style();
    style.size = size;
    _block.SetStyle(style);
}

void UILabel::FitStyle() const {
    Color color = Tint();
    color.a = 1;
    if (Style().box == UIWidget::Size() && Style().color == color) return;
    TextStyle style = Style();
    style.box = UIWidget::Size();
    style.color = color;
    _block.SetStyle(style);
}

Vec2 UILabel::Size() const {
    auto overflow = Style().overflow;
    if (overflow == TextOverflow::Shrink || overflow == TextOverflow::Clamp) return UIWidget::Size();
    FitStyle();
    return _block.Size();
}

Vec2 UILabel::TextSize() const {
    FitStyle();
    return _block.TextSize();
}

Vec2 UILabel::InBlock(Vec2 worldPoint) const {
    FitStyle();
    return Object().World().Inverse().Point(worldPoint) - Box().Center();
}

std::string UILabel::LinkAt(Vec2 worldPoint) const {
    return _block.LinkAt(InBlock(worldPoint));
}

size_t UILabel::IndexAt(Vec2 worldPoint) const {
    return _block.IndexAt(InBlock(worldPoint));
}

Vec2 UILabel::CaretAt(size_t index) const {
    FitStyle();
    return _block.CaretAt(index) + Box().Center();
}

// Returns a box around the letters, with room for an outline and a shadow, relative to the centre of the label's box.
Rect UILabel::Reach() const {
    const Vec2 half = Box().Size() / 2, text = _block.TextSize(), margin{_block.FontSize(), _block.FontSize()};
    const Vec2 reach = Vec2{std::max(half.x, text.x), std::max(half.y, text.y)} + margin;
    return {-reach, reach};
}

void UILabel::Draw(Canvas& canvas, const Color& color) {
    if (Text().empty()) return;
    FitStyle();
    Affine where = Object().World() * Affine{{1, 0}, {0, 1}, Box().Center()};
    if (!canvas.IsSeen(where, Reach())) return;
    const TextRaster& raster = _block.Raster(canvas.Scale(where));
    if (raster.texture) canvas.Draw(*raster.texture, where, raster.area, {1, 1, 1, color.a});
}
