#pragma once

#include <span>

#include "engine/input/Input.h"

// A finger on the screen. The mouse is one too, and its wheel is a pinch of two.
struct Touch {
    enum Phase { Began, Moved, Stationary, Ended, Canceled };

    int id;  // the lowest number that was free when it came down
    Phase phase;
    Vec2 point;     // in design units
    Vec2 position;  // in pixels, from the lower left corner
    Vec2 delta;     // in pixels, since the last frame
};

// The fingers as this frame has them, by number.
class Touches {
public:
    static std::span<const Touch> All();
    static bool IsWheel();  // the fingers are not the player's but stand for the wheel

private:
    friend class Input;

    static void NextFrame();
    // Everyone must see a touch begin, and then see it end: what would follow in the same frame waits for the next.
    static bool HasRoomFor(const InputEvent& event);
    static void Take(const InputEvent& event);
    static void Clear();
};
