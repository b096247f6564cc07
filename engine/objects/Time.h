#pragma once

#include <cstdint>

// The time of the current frame, in seconds. Delta, Now and the waits that use them follow the time scale; RealDelta
// and RealNow don't.
class Time {
public:
    static constexpr float maxFrameTime = 0.1f;

    static float Delta() { return _delta; }
    static double Now() { return _now; }
    static float RealDelta() { return _realDelta; }
    static double RealNow() { return _realNow; }
    static uint64_t Frame() { return _frame; }

    static float Scale() { return _scale; }
    static void SetScale(float scale) { _scale = scale; }

private:
    friend class Engine;
    static void Advance(float seconds);

    static inline float _delta = 0, _realDelta = 0, _scale = 1;
    static inline double _now = 0, _realNow = 0;
    static inline uint64_t _frame = 0;
};
