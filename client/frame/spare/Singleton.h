#pragma once

#include "base/Log.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"

// Finds the one component of a class that a scene brings along. It makes none, as PerScene would.
template <class T>
class Singleton : public Component {
public:
    static T* GetInstance() {
        if (!instance) instance = Scenes::Current().GetBelow<T>(false);
        if (!instance) Log::Normal("Nothing in the scene is such a component");
        return instance.Get();
    }

private:
    static inline Ref<T> instance;
};
