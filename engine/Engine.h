#pragma once

// The frame: everything that happens, always in the same order.
class Engine {
public:
    static void Frame(float seconds);
};
