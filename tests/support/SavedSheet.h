#pragma once

#include <SDL_surface.h>

#include <memory>

#include "engine/Canvas.h"

// What a canvas shows, as its saved picture has it. Make one between Canvas::Begin and End.
class SavedSheet {
public:
    explicit SavedSheet(Canvas& canvas);

    Color At(Vec2 point) const;  // in design units

private:
    std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> _surface;
    Affine _view;
};
