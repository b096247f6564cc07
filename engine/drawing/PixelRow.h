#pragma once

#include <cstdint>

#include "base/Color.h"

// A row of pixels inside one triangle. Painting it is the innermost loop of drawing without a graphics card. All pixels
// are 0xAARRGGBB, with the colours multiplied by alpha.
struct PixelRow {
    // A position on a texture, in 1/65536 of a pixel.
    struct Position {
        int x = 0, y = 0;
    };

    uint32_t* pixels;
    int count;

    const uint32_t* texture = nullptr;  // if null, only the colour is painted
    int stride = 0;                     // pixels from one texture row to the next; 0 copies the texture pixel for pixel
    // Used unless `stride` is 0: the first position on the texture, and the step to the next one. Each painted pixel is
    // a mixture of the four texture pixels around its position.
    Position at = {}, step = {};

    Color color;                  // multiplied with the texture
    Color colorStep{0, 0, 0, 0};  // the change from one pixel to the next
};

void Paint(const PixelRow& row);
