#pragma once

#include <optional>
#include <string_view>

#include "engine/objects/Geometry.h"

// The named colours and type sizes of the whole game, as Look/look.xml gives them:
//   <look> <color name="ink" value="#5a2230"/> <size name="button" value="32"/> </look>
class Theme {
public:
    // "#rrggbb", "#rrggbbaa" or a name.
    static std::optional<Color> ParseColor(std::string_view text);
    // A number or a name.
    static std::optional<float> ParseSize(std::string_view text);
};
