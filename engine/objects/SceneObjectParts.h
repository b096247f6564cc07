#pragma once

// The member templates of SceneObject; include engine/objects/SceneObject.h.

#include "base/TypeName.h"

// The frame's steps that a component class overrides; the others are never called. A private override counts too:
// then the member cannot be named here.
enum class Step : unsigned char { FirstFrame = 1, Update = 2, LateUpdate = 4, Animate = 8 };  // and 16, 32, 64

template <class T>
constexpr unsigned char SceneObject::StepsOf() {
    using Base = void (Component::*)();
    unsigned char steps = 0;
    if constexpr (!requires { requires std::is_same_v<decltype(&T::FirstFrame), Base>; })
        steps |= int(Step::FirstFrame);
    if constexpr (!requires { requires std::is_same_v<decltype(&T::Update), Base>; }) steps |= int(Step::Update);
    if constexpr (!requires { requires std::is_same_v<decltype(&T::LateUpdate), Base>; })
        steps |= int(Step::LateUpdate);
    if constexpr (!requires { requires std::is_same_v<decltype(&T::Animate), Base>; })
        steps |= int(Step::Animate) << int(T::Stage);
    return steps;
}

template <class T>
T& SceneObject::Add() {
    return static_cast<T&>(Attach(std::make_unique<T>(), StepsOf<T>()));
}

template <class T>
T* SceneObject::Get() const {
    for (auto& component : _components)
        if (auto* found = dynamic_cast<T*>(component.get())) return found;
    return nullptr;
}

template <class T>
T& SceneObject::GetOrAdd() {
    T* found = Get<T>();
    return found ? *found : Add<T>();
}

template <class T>
T& SceneObject::Need() {
    if (T* found = Get<T>()) return *found;
    LogMissing(TypeName<T>());
    return Add<T>();
}

template <class T>
T* SceneObject::GetInParents() const {
    for (auto* object = this; object; object = object->_parent)
        if (T* found = object->Get<T>()) return found;
    return nullptr;
}

template <class T, class Visit>
bool SceneObject::Walk(bool withHidden, Visit&& visit) const {
    if (!withHidden && !_isActive) return false;
    for (auto& component : _components)
        if (auto* found = dynamic_cast<T*>(component.get()))
            if (visit(found)) return true;
    for (auto& child : _children)
        if (child->template Walk<T>(withHidden, visit)) return true;
    return false;
}

template <class T>
T* SceneObject::GetBelow(bool withHidden) const {
    T* first = nullptr;
    Walk<T>(withHidden, [&](T* found) { return first = found, true; });
    return first;
}

template <class T>
std::vector<T*> SceneObject::AllBelow(bool withHidden) const {
    std::vector<T*> all;
    Walk<T>(withHidden, [&](T* found) { return all.push_back(found), false; });
    return all;
}
