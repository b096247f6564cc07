#pragma once

#include "base/EnumNames.h"
#include "engine/objects/Geometry.h"

// What happens if text doesn't fit in its box:
//   Shrink      the letters get smaller until the text fits
//   Clamp       the text is cut off
//   GrowHeight  the box gets as high as the lines
//   FitText     the box takes the size of the text, which has only its own line breaks
NAMED_ENUM(TextOverflow, Shrink, Clamp, GrowHeight, FitText);

// How text looks, and the size of its box. Lengths are in design units unless noted otherwise.
struct TextStyle {
    float size = 22;
    bool bold = true;
    Color color = Color::Hex(0xfff1d6);
    float outline = 0;  // width of the line around the letters, relative to `size`; half of it lies outside them
    Color outlineColor = Color::Hex(0x2a1740);
    Vec2 shadow{};  // offset of the shadow; zero for no shadow
    Color shadowColor = Color::Hex(0x1d1130, 0.3f);
    float lineSpacing = 0;   // added to the usual distance between two lines
    Vec2 align{0.5f, 0.5f};  // position of the lines in the box: 0 is left or bottom, 1 right or top
    Vec2 box{};              // size of the box; a side of 0 sets no limit
    TextOverflow overflow = TextOverflow::Shrink;
    int maxLines = 0;               // 0 for no limit
    bool markup = true;             // whether to interpret [3CD159]green[-] and [url=address]link[/url]
    bool ignoresPreferred = false;  // searches the fonts in the usual order, whatever the player's language

    friend bool operator==(const TextStyle& a, const TextStyle& b) = default;
};
