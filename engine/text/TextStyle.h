#pragma once

#include "base/EnumNames.h"
#include "engine/objects/Geometry.h"

// What happens to a text that its box can't hold:
//   Shrink      the letters get smaller until the text fits
//   Clamp       the rest is left out
//   GrowHeight  the box gets as high as the lines
//   FitText     the box takes the size of the text, whose lines end only where it says so
NAMED_ENUM(TextOverflow, Shrink, Clamp, GrowHeight, FitText);

// How a text looks and the box that it stands in. Lengths are in design units.
struct TextStyle {
    float size = 22;
    bool bold = true;
    Color color = Color::Hex(0xfff1d6);
    float outline = 0;  // width of the line round the letters, in parts of the size; half of it lies outside
    Color outlineColor = Color::Hex(0x2a1740);
    Vec2 shadow{};  // where the shadow falls; at zero there is none
    Color shadowColor = Color::Hex(0x1d1130, 0.3f);
    float lineSpacing = 0;   // added to the usual distance of two lines
    Vec2 align{0.5f, 0.5f};  // where the lines stand in the box: 0 is left or bottom, 1 right or top
    Vec2 box{};              // a side of 0 sets no limit
    TextOverflow overflow = TextOverflow::Shrink;
    int maxLines = 0;               // 0: as many as there are
    bool markup = true;             // [3CD159]green[-] and [url=address]link[/url] are read, not shown
    bool ignoresPreferred = false;  // its letters are those of the usual fonts, whatever the language

    friend bool operator==(const TextStyle& a, const TextStyle& b) = default;
};
