#pragma once

#include <cstdint>

#include "engine/drawing/CanvasFrame.h"

// A box of pixels in memory that may be painted. `right` and `bottom` are exclusive.
struct PixelArea {
    uint32_t* sheet;  // the upper left pixel of the whole surface
    int stride;
    int left, top, right, bottom;
};

// Paints the pixels whose centres lie in the triangle, so that two triangles with a common side leave no gap and paint
// no pixel twice.
void PaintTriangle(const PixelArea& area, const Texture* texture, const CanvasMesh::Corner& a,
                   const CanvasMesh::Corner& b, const CanvasMesh::Corner& c);
