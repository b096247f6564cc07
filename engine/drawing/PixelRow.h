#pragma once

#include <cstdint>

#include "base/Color.h"

// Pixels side by side that take their colour from one triangle: the innermost loop of drawing without a graphics card.
// All pixels are 0xAARRGGBB, multiplied by alpha.
struct PixelRow {
    // A place on a texture in 65536ths of a pixel.
    struct Place {
        int x = 0, y = 0;
    };

    uint32_t* pixels;
    int count;

    const uint32_t* texture = nullptr;  // none: the colour alone
    int stride = 0;                     // of its rows; 0 takes it pixel for pixel from here on
    Place at = {}, step = {};           // else the four pixels round each place are mixed

    Color color;                  // that the texture is multiplied by
    Color colorStep{0, 0, 0, 0};  // from one pixel to the next
};

void Paint(const PixelRow& row);
