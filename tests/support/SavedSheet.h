#pragma once

#include <SDL_surface.h>

#include <functional>
#include <memory>

#include "engine/drawing/Canvas.h"

// The pixels of a canvas, read back from a saved picture.
class SavedSheet {
public:
    explicit SavedSheet(Canvas& canvas);  // call between Canvas::Begin and End
    static SavedSheet OfScreen();         // the game's current screen
    static SavedSheet OfWidgets();        // all widgets, on black

    Color At(Vec2 point) const;  // takes design units

private:
    SavedSheet(const Canvas& canvas, const std::function<void(const std::string& file)>& save);

    std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> _surface;
    Affine _view;
};
