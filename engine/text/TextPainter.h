#pragma once

#include "engine/text/TextBlock.h"
#include "engine/text/TextLayout.h"

// Paints a text at so many pixels to a unit.
TextRaster PaintText(const TextLayout& layout, float pixelsPerUnit);
