#pragma once

#include "engine/drawing/CanvasFrame.h"

struct SDL_Surface;

// What a canvas draws on: memory or a graphics card.
class CanvasTarget {
public:
    virtual ~CanvasTarget() = default;

    virtual Vec2 Size() const = 0;
    virtual void Resize(int width, int height) = 0;

    // Shows a frame, with as little work as possible for whatever hasn't changed since the last one.
    virtual void Show(const CanvasFrame& frame) = 0;
    virtual void ForgetLastFrame() = 0;
    // Draws a frame into a surface of the same size.
    virtual void Read(const CanvasFrame& frame, SDL_Surface& surface) = 0;
};
