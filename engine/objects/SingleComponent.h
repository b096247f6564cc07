#pragma once

#include "base/TypeName.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"

// A component with a single instance. Instance() creates it on first use, on an object named after its class or as
// the class chooses. Once that object is destroyed, the next use creates a new one. Derive from Persistent or PerScene.
template <class T, class Base>
class SingleComponent : public Base {
public:
    static bool HasInstance() { return bool(_instance); }

protected:
    // An instance that a template creates is registered here too.
    SingleComponent() { _instance = Ref<T>(static_cast<const Referable&>(*this), 0); }

    static T& InstanceBelow(SceneObject& (*parent)(), std::string_view name = TypeName<T>()) {
        if (!_instance) parent().Create(std::string(name)).template Add<T>();
        return *_instance;
    }

private:
    static inline Ref<T> _instance;
};

// Survives scene changes.
template <class T, class Base = Component>
class Persistent : public SingleComponent<T, Base> {
public:
    static T& Instance() { return Persistent::InstanceBelow(&Scenes::Kept); }
};

// Each scene has its own instance.
template <class T, class Base = Component>
class PerScene : public SingleComponent<T, Base> {
public:
    static T& Instance() { return PerScene::InstanceBelow(&Scenes::Current); }
};
