#pragma once

#include "base/Log.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"

// Finds the only component of a class in the current scene. Unlike PerScene, it never creates one.
template <class T>
class Singleton : public Component {
public:
    static T* GetInstance() {
        if (!instance) instance = Scenes::Current().GetBelow<T>(false);
        if (!instance) Log::Normal("The scene has no such component");
        return instance.Get();
    }

private:
    static inline Ref<T> instance;
};
