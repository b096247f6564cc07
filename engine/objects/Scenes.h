#pragma once

#include <memory>
#include <string>

#include "engine/objects/Waitable.h"

class SceneObject;

// The scene that is shown, and the change to the next one. A scene is the template "Scene/NAME"; its top object carries
// the scene's component, which is created before all others.
class Scenes {
public:
    // The change comes at the start of the next frame: the old objects go first, then the new ones are made.
    static std::shared_ptr<const Waitable> Load(std::string name);
    static const std::string& ActiveName();  // empty before the first scene

    static SceneObject& Current();  // parent of all that goes with the scene
    static SceneObject& Kept();     // parent of what survives scene changes

    // The nearest object of that name in the scene, then among what is kept.
    static SceneObject* Find(std::string_view name);

    static void EnterRequested();
    static void Clear();  // everything goes, at the end of the program or of a test

private:
    static SceneObject& Top(const char* name);
};
