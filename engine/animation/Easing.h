#pragma once

#include "base/EnumNames.h"

// How a movement runs from one place to the next. Back goes a little too far, Hold waits and then jumps.
NAMED_ENUM(Easing, Linear, In, Out, InOut, Back, Bounce, Hold);

// What follows when a movement has run through.
NAMED_ENUM(Wrap, Once, Loop, PingPong);

// Both factors run from 0 to 1.
float Ease(Easing easing, float factor);

// Where in its pass something stands that has run through so many times.
float Wrapped(Wrap wrap, double passes);

// Sums of frame times miss a round number by a hair, in seconds.
constexpr float hair = 1e-5f;
