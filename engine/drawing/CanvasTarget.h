#pragma once

#include "engine/drawing/CanvasFrame.h"

struct SDL_Surface;

// What a canvas draws on.
class CanvasTarget {
public:
    virtual ~CanvasTarget() = default;

    virtual Vec2 Size() const = 0;
    virtual void Resize(int width, int height) = 0;

    // Does as little as it can for what looks as it did in the last frame.
    virtual void Show(const CanvasFrame& frame) = 0;
    virtual void ForgetLastFrame() = 0;
    // Draws a frame into a surface of the same size.
    virtual void Read(const CanvasFrame& frame, SDL_Surface& surface) = 0;
};
