#pragma once

#include "engine/objects/Callback.h"

// For what is only there to be seen: it is brought up to date just before a frame is drawn, and so costs nothing in the
// frames that nobody looks at.
class BeforeDraw {
public:
    // Once, before the next frame that is drawn. The call may ask for the one after.
    static void Call(Callback<void()> call);

    static void CallAll();
};
