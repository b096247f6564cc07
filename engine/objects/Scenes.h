#pragma once

#include <memory>
#include <string>

#include "engine/objects/Waitable.h"

class SceneObject;

// The current scene, and the switch to the next one. A scene is the template "Scene/NAME". If the scene has a component
// of its own, that is on the top object, and is created before all others.
class Scenes {
public:
    // Switches scenes at the start of the next frame: destroys the old objects first, then creates the new ones.
    static std::shared_ptr<const Waitable> Load(std::string name);
    static const std::string& ActiveName();  // empty before the first scene

    static SceneObject& Current();  // parent of everything that ends with the scene
    static SceneObject& Kept();     // parent of everything that survives scene changes

    // Returns the object with that name, or nullptr. Searches the scene first, then the kept objects, each level by
    // level from the top.
    static SceneObject* Find(std::string_view name);

    static void EnterRequested();
    static void Clear();  // destroys everything, at the end of the program or of a test

private:
    static SceneObject& Top(const char* name);
};
