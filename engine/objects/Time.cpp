#include "engine/objects/Time.h"

#include <algorithm>

void Time::Advance(float seconds) {
    _realDelta = std::min(seconds, maxFrameTime);
    _delta = _realDelta * _scale;
    _realNow += _realDelta;
    _now += _delta;
    ++_frame;
}
