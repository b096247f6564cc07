#pragma once

#include <span>

#include "engine/input/Input.h"

// A finger on the screen. The mouse counts as a finger, and its wheel as two fingers that pinch.
struct Touch {
    enum Phase { Began, Moved, Stationary, Ended, Canceled };

    int id;  // the lowest number that was free when the finger came down
    Phase phase;
    Vec2 point;     // in design units
    Vec2 position;  // in pixels, from the lower left corner
    Vec2 delta;     // in pixels, since the last frame
};

// The touches of this frame, sorted by id.
class Touches {
public:
    static std::span<const Touch> All();
    static bool IsWheel();  // whether the touches are the fingers of the mouse wheel; false once they lift

private:
    friend class Input;

    static void NextFrame();
    // Whether `event` can be handled in this frame. The beginning of a touch and its end must each be visible for one
    // frame, so the next event of that touch has to wait, and all later events with it.
    static bool HasRoomFor(const InputEvent& event);
    static void Take(const InputEvent& event);
    static void Clear();
};
