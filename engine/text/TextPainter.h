#pragma once

#include "engine/text/TextBlock.h"
#include "engine/text/TextLayout.h"

// Paints text at a scale given in pixels per design unit.
TextRaster PaintText(const TextLayout& layout, float pixelsPerUnit);
