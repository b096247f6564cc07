#pragma once

// Runs one frame of the game: events, updates, animation and drawing, always in the same order.
class Engine {
public:
    static void Frame(float seconds);
};
