#pragma once

#include <memory>

#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"

// Holds destroyed objects and components until Sweep frees them. No Ref reaches them any more, but one of their
// functions may still be on the call stack.
class Graveyard {
public:
    static void Take(std::unique_ptr<SceneObject> object);
    static void Take(std::unique_ptr<Component> component);
    static void Sweep();
};
