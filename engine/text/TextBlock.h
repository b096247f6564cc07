#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/text/TextStyle.h"

class TextLayout;
class Texture;

// A text as a picture, to be drawn at its place: canvas.Draw(*raster.texture, where, raster.area, tint).
struct TextRaster {
    std::shared_ptr<const Texture> texture;  // none where there is nothing to see
    Rect area;                               // where it lies in the block
};

// A text in its box. Changing it costs nothing until it is measured or drawn.
// Points are in design units from the middle of the box, y up; an index counts the bytes of the text as it was set.
class TextBlock {
public:
    void SetText(std::string_view text);
    void SetStyle(const TextStyle& style);
    const std::string& Text() const { return _text; }
    const TextStyle& Style() const { return _style; }

    // The box, grown where the style lets it grow.
    Vec2 Size() const;
    // What the lines take up.
    Vec2 TextSize() const;
    // The size of the letters, less than the style's where they had to shrink.
    float FontSize() const;
    int LineCount() const;
    // The letters of a line as they are shown, without markup.
    std::string Line(int line) const;

    // The address of the link under a point, or nothing.
    std::string LinkAt(Vec2 point) const;
    // The middle of the left edge of a character, where a caret stands.
    Vec2 CaretAt(size_t index) const;
    // The place between two characters that is nearest to a point.
    size_t IndexAt(Vec2 point) const;

    // The picture for so many pixels to a unit. While this number keeps changing, the last picture serves.
    const TextRaster& Raster(float pixelsPerUnit) const;

private:
    const TextLayout& Layout() const;

    std::string _text;
    TextStyle _style;
    mutable std::shared_ptr<const TextLayout> _layout;  // none after a change
    mutable TextRaster _raster;
    mutable float _rasterScale = 0, _askedScale = 0;
};
