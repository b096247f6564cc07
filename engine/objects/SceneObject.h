#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "base/TypeName.h"
#include "engine/objects/Component.h"
#include "engine/objects/Geometry.h"
#include "engine/objects/Ref.h"

class Template;
class UIWidget;

// A named place in the scene: it has components, ordered children, a place in its parent and an active flag. The scene
// owns its objects; everyone else holds them by Ref.
class SceneObject : public Referable {
public:
    explicit SceneObject(std::string name) : _name(std::move(name)) {}
    ~SceneObject();

    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    std::string Path() const;  // from the top, for logs and steps files

    // Family. Children keep their order; a new one is the last.
    SceneObject* Parent() const { return _parent; }
    size_t ChildCount() const { return _children.size(); }
    SceneObject& ChildAt(size_t index) const { return *_children.at(index); }
    std::vector<SceneObject*> Children() const;  // a copy, so that a loop may open and close things
    SceneObject& Create(std::string name);
    void SetParent(SceneObject& parent);  // keeps the place within the parent; becomes the last child
    void MoveTo(size_t index);            // among its sisters
    bool IsBelow(const SceneObject& other) const;

    // Child is for what content must have: a missing one is logged and a stand-in given. Find answers none instead.
    // Both take a path of names ("Window/Title") and see hidden objects. FindDeep looks at every depth, nearest first.
    SceneObject& Child(std::string_view path);
    SceneObject* Find(std::string_view path) const;
    SceneObject* FindDeep(std::string_view name) const;

    // A new object like this one was when its template made it, with its children and components, beside or elsewhere.
    SceneObject& Copy(SceneObject& parent) const;

    // Destroying is at once for everyone; the memory goes at the end of the frame.
    void Destroy();
    void DestroyChildren();
    void SetKept();  // survives scene changes

    bool IsActiveSelf() const { return _isActiveSelf; }
    bool IsActive() const { return _isActive; }  // and so are all parents
    void SetActive(bool isActive);

    // Components.
    template <class T>
    T& Add();
    template <class T>
    T* Get() const;
    template <class T>
    T& GetOrAdd();
    std::vector<Component*> Components() const;  // a copy, as with the children
    template <class T>
    T* GetInParents() const;  // on this object, else on the nearest one above
    // On this object and below, parents first. The first form answers the first or none.
    template <class T>
    T* GetBelow(bool withHidden = true) const;
    template <class T>
    std::vector<T*> AllBelow(bool withHidden = true) const;
    // The component that content must have: a missing one is logged, added and given.
    template <class T>
    T& Need();

    // The place in the parent, and in the world. Design units, y up, degrees.
    Vec2 Position() const { return _position; }
    Vec3 Angles() const { return _angles; }
    Vec2 Scale() const { return _scale; }
    void SetPosition(Vec2 position);
    void SetAngles(Vec3 angles);
    void SetAngle(float angle) { SetAngles({0, 0, angle}); }
    void SetScale(Vec2 scale);
    void SetScale(float scale) { SetScale(Vec2{scale, scale}); }
    const Affine& World() const;
    Vec2 WorldPosition() const { return World().origin; }
    void SetWorldPosition(Vec2 position);

    // The layer is a name that a whole subtree shares; the tag belongs to the object alone.
    const std::string& Layer() const { return _layer; }
    void SetLayer(std::string_view layer);
    const std::string& Tag() const { return _tag; }
    void SetTag(std::string tag) { _tag = std::move(tag); }

    // Grows whenever the shape of the hierarchy or its active flags change anywhere: who caches a walk compares it.
    static uint64_t HierarchyVersion() { return _hierarchyVersion; }

private:
    friend class Component;
    friend class Scenes;
    friend class Template;

    template <class T>
    static constexpr unsigned char StepsOf();
    Component& Attach(std::unique_ptr<Component> component, unsigned char steps);
    void Wake();  // Created and Enabled for this object and all below, parents first
    void UpdateActive();
    void End();
    void MarkMoved();
    std::unique_ptr<SceneObject> Release();  // takes it out of its parent
    template <class T, class Visit>
    bool Walk(bool withHidden, Visit&& visit) const;
    void LogMissing(std::string_view what) const;

    std::string _name, _layer, _tag;
    SceneObject* _parent = nullptr;
    std::vector<std::unique_ptr<SceneObject>> _children;
    std::vector<std::unique_ptr<Component>> _components;

    Vec2 _position, _scale{1, 1};
    Vec3 _angles;
    mutable Affine _world;
    mutable bool _isWorldKnown = false;

    bool _isActiveSelf = true;
    bool _isActive = false;
    bool _isAwake = false;  // a template's objects wake together, when the last one stands
    bool _hasEnded = false;

    std::shared_ptr<const Template> _template;  // what Copy starts from
    void* _element = nullptr;                   // the object's element in it

    static inline uint64_t _hierarchyVersion = 0;
};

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
