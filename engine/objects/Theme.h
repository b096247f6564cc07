#pragma once

#include <optional>
#include <string_view>

#include "engine/objects/Geometry.h"

// The game's named colours and font sizes, read from Look/look.xml:
//   <look> <color name="ink" value="#5a2230"/> <size name="button" value="32"/> </look>
class Theme {
public:
    // Takes "#rrggbb", "#rrggbbaa" or the name of a colour.
    static std::optional<Color> ParseColor(std::string_view text);
    // Takes a number or the name of a size.
    static std::optional<float> ParseSize(std::string_view text);
};
