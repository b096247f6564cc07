#pragma once

#include <SDL_surface.h>

#include <functional>
#include <memory>

#include "engine/drawing/Canvas.h"

// What a canvas shows, as its saved picture has it.
class SavedSheet {
public:
    explicit SavedSheet(Canvas& canvas);  // between Canvas::Begin and End
    static SavedSheet OfScreen();         // the game as it stands now
    static SavedSheet OfWidgets();        // all that there are, on black

    Color At(Vec2 point) const;  // in design units

private:
    SavedSheet(const Canvas& canvas, const std::function<void(const std::string& file)>& save);

    std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> _surface;
    Affine _view;
};
