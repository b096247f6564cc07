#pragma once

#include <cstdint>
#include <vector>

#include "engine/input/Input.h"

class Canvas;
union SDL_Event;

// Turns the window's mouse, touch and keyboard events into the game's input.
class WindowInput {
public:
    explicit WindowInput(const Canvas& canvas);

    void Take(const SDL_Event& event);

private:
    void CancelTouches();
    void TakeTouch(InputEvent::Kind kind, int64_t finger, Vec2 windowPoint);
    Vec2 WindowSize() const;

    const Canvas& _canvas;
    std::vector<int64_t> _fingers;  // SDL's finger ids, indexed by touch number
    bool _isForeignShortcut = false;
};
