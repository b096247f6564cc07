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

// A named node in the scene tree, with components, ordered children, a position in its parent and an active flag. The
// scene owns its objects; all other code holds them by Ref.
class SceneObject : public Referable {
public:
    explicit SceneObject(std::string name) : _name(std::move(name)) {}
    ~SceneObject();

    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    std::string Path() const;  // such as "Window/Title", for logs and steps files

    // Parent and children. Children keep their order; a new child comes last.
    SceneObject* Parent() const { return _parent; }
    size_t ChildCount() const { return _children.size(); }
    SceneObject& ChildAt(size_t index) const { return *_children.at(index); }
    std::vector<SceneObject*> Children() const;  // a copy, so that a loop may add and destroy children
    SceneObject& Create(std::string name);
    void SetParent(SceneObject& parent);  // keeps Position(), now relative to the new parent; becomes the last child
    void MoveTo(size_t index);            // changes the order among its siblings
    bool IsBelow(const SceneObject& other) const;

    // Child is for objects that the content must have: if one is missing, Child logs that and creates an empty one.
    // Find returns nullptr instead. Both take a path of names ("Window/Title") and also find hidden objects. FindDeep
    // searches every level below this object and returns the nearest match, or nullptr.
    SceneObject& Child(std::string_view path);
    SceneObject* Find(std::string_view path) const;
    SceneObject* FindDeep(std::string_view name) const;

    // Creates another object from this one's template, with its children and components, as a child of `parent`.
    // Changes made to this object since it was created are not copied.
    SceneObject& Copy(SceneObject& parent) const;

    // Destroying makes every Ref null at once; the memory is freed later, before the next drawing.
    void Destroy();
    void DestroyChildren();
    void SetKept();  // makes the object survive scene changes

    bool IsActiveSelf() const { return _isActiveSelf; }
    bool IsActive() const { return _isActive; }  // whether this object and all its parents are active
    void SetActive(bool isActive);

    template <class T>
    T& Add();
    template <class T>
    T* Get() const;
    template <class T>
    T& GetOrAdd();
    std::vector<Component*> Components() const;  // a copy, like Children()
    template <class T>
    T* GetInParents() const;  // looks on this object first, then on its parents, nearest first
    // Searches this object and everything below it, parents first. GetBelow returns the first match or nullptr.
    template <class T>
    T* GetBelow(bool withHidden = true) const;
    template <class T>
    std::vector<T*> AllBelow(bool withHidden = true) const;
    // For a component that the content must have: if it is missing, logs that and adds one.
    template <class T>
    T& Need();

    // Position, rotation and scale, relative to the parent or in the world. In design units and degrees, y up.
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

    // A layer applies to an object and everything below it, a tag only to the object itself.
    const std::string& Layer() const { return _layer; }
    void SetLayer(std::string_view layer);
    const std::string& Tag() const { return _tag; }
    void SetTag(std::string tag) { _tag = std::move(tag); }

    // Increases whenever objects or components are added or removed, and whenever objects are reordered, shown or
    // hidden, but not when components are enabled or disabled. Code that caches the result of a walk through the tree
    // compares this number to tell whether the result is still valid.
    static uint64_t HierarchyVersion() { return _hierarchyVersion; }

private:
    friend class Component;
    friend class Scenes;
    friend class Template;

    template <class T>
    static constexpr unsigned char StepsOf();
    Component& Attach(std::unique_ptr<Component> component, unsigned char steps);
    void Wake();  // calls Created and Enabled on all components from here down, parents first
    void UpdateActive();
    void End();
    void MarkMoved();
    std::unique_ptr<SceneObject> Release();  // removes this object from its parent and returns it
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
    mutable bool _isWorldCached = false;

    bool _isActiveSelf = true;
    bool _isActive = false;
    bool _isAwake = false;  // a template's objects wake together, once all of them exist
    bool _hasEnded = false;

    std::shared_ptr<const Template> _template;  // the template that Copy uses
    void* _element = nullptr;                   // this object's element in the template

    static inline uint64_t _hierarchyVersion = 0;
};

// The per-frame steps. Only those that a component class overrides are called. If StepsOf can't access a step, it must
// be a private override, which counts too. Animate has one bit for each AnimationStage: 8, 16, 32 and 64.
enum class Step : unsigned char { FirstFrame = 1, Update = 2, LateUpdate = 4, Animate = 8 };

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
