#pragma once

#include "engine/TextBlock.h"
#include "engine/TextLayout.h"

// Paints a text at so many pixels to a unit.
TextRaster PaintText(const TextLayout& layout, float pixelsPerUnit);
