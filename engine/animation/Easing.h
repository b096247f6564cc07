#pragma once

#include "base/EnumNames.h"

// How a value moves from one key to the next. Back overshoots a little, Hold waits and then jumps.
NAMED_ENUM(Easing, Linear, In, Out, InOut, Back, Bounce, Hold);

// What happens after an animation has played through.
NAMED_ENUM(Wrap, Once, Loop, PingPong);

// Turns a linear factor into an eased one. Both run from 0 to 1, but Back exceeds 1 on the way.
float Ease(Easing easing, float factor);

// Returns the position within the current pass, from 0 to 1. For example, 2.25 passes of a loop give 0.25.
float Wrapped(Wrap wrap, double passes);

// Tolerance in seconds, because adding up frame times misses round numbers by a little.
constexpr float timeTolerance = 1e-5f;
