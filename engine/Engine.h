#pragma once

// The frame: everything that happens, always in the same order.
class Engine {
public:
    static void Frame(float seconds);

    static void Quit() { _isQuitting = true; }
    static bool IsQuitting() { return _isQuitting; }

private:
    static inline bool _isQuitting = false;
};
