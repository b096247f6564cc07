#pragma once

#include "engine/objects/Callback.h"

// Delays purely visual updates until just before a frame is drawn, so that they cost nothing in frames that aren't
// drawn.
class BeforeDraw {
public:
    // Runs `call` once, before the next frame that is drawn. `call` may register itself again for the frame after that.
    static void Call(Callback<void()> call);

    static void CallAll();
};
