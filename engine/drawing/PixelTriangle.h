#pragma once

#include <cstdint>

#include "engine/drawing/CanvasFrame.h"

// A box of pixels in memory that may be painted: from left and top up to, but without, right and bottom.
struct PixelArea {
    uint32_t* sheet;  // the upper left pixel of all
    int stride;
    int left, top, right, bottom;
};

// Paints the pixels whose middles lie in the triangle, so that two triangles which share a side leave no gap and paint
// no pixel twice.
void PaintTriangle(const PixelArea& area, const Texture* texture, const CanvasMesh::Corner& a,
                   const CanvasMesh::Corner& b, const CanvasMesh::Corner& c);
