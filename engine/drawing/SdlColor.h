#pragma once

#include <SDL_pixels.h>

#include <algorithm>
#include <cmath>

#include "engine/objects/Geometry.h"

inline SDL_Color ToSdl(Color color) {
    auto byte = [](float part) { return Uint8(std::lround(std::clamp(part, 0.0f, 1.0f) * 255)); };
    return {byte(color.r), byte(color.g), byte(color.b), byte(color.a)};
}
