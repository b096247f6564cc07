#pragma once

#include "base/TypeName.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"

// A component of which there is one. Instance() makes it on first use, on an object named after its class; once that
// is destroyed, the next use makes a new one. Derive from Persistent or PerScene.
template <class T, class Base>
class SingleComponent : public Base {
public:
    static bool HasInstance() { return bool(_instance); }

protected:
    // One that a template brings is the instance too.
    SingleComponent() { _instance = Ref<T>(static_cast<const Referable&>(*this), 0); }

    static T& InstanceBelow(SceneObject& (*parent)(), std::string_view name = TypeName<T>()) {
        if (!_instance) parent().Create(std::string(name)).template Add<T>();
        return *_instance;
    }

private:
    static inline Ref<T> _instance;
};

// Lives through all scene changes.
template <class T, class Base = Component>
class Persistent : public SingleComponent<T, Base> {
public:
    static T& Instance() { return Persistent::InstanceBelow(&Scenes::Kept); }
};

// Each scene has its own.
template <class T, class Base = Component>
class PerScene : public SingleComponent<T, Base> {
public:
    static T& Instance() { return PerScene::InstanceBelow(&Scenes::Current); }
};
