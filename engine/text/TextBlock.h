#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/text/TextStyle.h"

class TextLayout;
class Texture;

// Text rendered as a picture. To draw it: canvas.Draw(*raster.texture, where, raster.area, tint).
struct TextRaster {
    std::shared_ptr<const Texture> texture;  // null if there is nothing to show
    Rect area;                               // the picture's place in the block
};

// Text in a box. Changes cost nothing until the text is measured or drawn.
// Points are in design units from the centre of the box, with y pointing up. An index counts the bytes of the string
// that was set.
class TextBlock {
public:
    void SetText(std::string_view text);
    void SetStyle(const TextStyle& style);
    const std::string& Text() const { return _text; }
    const TextStyle& Style() const { return _style; }

    // The size of the box, including any growth that the style allows.
    Vec2 Size() const;
    // The size of the lines themselves.
    Vec2 TextSize() const;
    // The size of the letters, which is below the style's if the text had to shrink.
    float FontSize() const;
    int LineCount() const;
    // A line as it's shown, without markup.
    std::string Line(int line) const;

    // Returns the address of the link at a point, or an empty string.
    std::string LinkAt(Vec2 point) const;
    // Returns the position of a caret before the character at `index`, at half the height of its line.
    Vec2 CaretAt(size_t index) const;
    // Returns the index at which a caret is nearest to a point.
    size_t IndexAt(Vec2 point) const;

    // Returns the picture for a scale. While the scale keeps changing, reuses the last picture, unless stretching it
    // would look blurred.
    const TextRaster& Raster(float pixelsPerUnit) const;

private:
    const TextLayout& Layout() const;

    std::string _text;
    TextStyle _style;
    mutable std::shared_ptr<const TextLayout> _layout;  // null after a change
    mutable TextRaster _raster;
    mutable float _rasterScale = 0, _askedScale = 0;
};
