#pragma once

#include <memory>

#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"

// What was destroyed is gone for everyone, but may still be on the stack: its memory waits here for the sweep.
class Graveyard {
public:
    static void Take(std::unique_ptr<SceneObject> object);
    static void Take(std::unique_ptr<Component> component);
    static void Sweep();
};
