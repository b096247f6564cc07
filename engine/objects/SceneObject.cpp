#include "engine/objects/SceneObject.h"

#include <fmt/format.h>

#include "base/Log.h"
#include "engine/objects/ComponentSteps.h"
#include "engine/objects/Graveyard.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"

namespace {

// Forty times as many objects as the game's fullest screen has. Content can ask for far more: each row of a table may
// create a card, and each card further objects.
constexpr int maxObjects = 200'000;
int objectCount = 0;  // number of objects; may be slightly too low, because top objects are subtracted but never added

}  // namespace

SceneObject::~SceneObject() {
    --objectCount;
    if (_hasEnded) return;
    End();
    ComponentSteps::Sweep();
}

std::string SceneObject::Path() const {
    // Leaves out the top two levels: the world, and in it the parent of the scene or of the kept objects.
    bool isTop = !_parent || !_parent->_parent || !_parent->_parent->_parent;
    return isTop ? _name : _parent->Path() + "/" + _name;
}

std::vector<SceneObject*> SceneObject::Children() const {
    std::vector<SceneObject*> children;
    children.reserve(_children.size());
    for (auto& child : _children) children.push_back(child.get());
    return children;
}

std::vector<Component*> SceneObject::Components() const {
    std::vector<Component*> components;
    components.reserve(_components.size());
    for (auto& component : _components) components.push_back(component.get());
    return components;
}

SceneObject& SceneObject::Create(std::string name) {
    if (objectCount >= maxObjects) throw std::runtime_error(Path() + ": there are too many objects");
    auto& child = *_children.emplace_back(std::make_unique<SceneObject>(std::move(name)));
    ++objectCount;
    child._parent = this;
    child._layer = _layer;
    child._isAwake = true;  // even if the parent comes from a template and hasn't woken yet
    child._isActive = _isActive;
    ++_hierarchyVersion;
    return child;
}

std::unique_ptr<SceneObject> SceneObject::Release() {
    auto& siblings = _parent->_children;
    auto place = std::find_if(siblings.begin(), siblings.end(), [&](auto& sibling) { return sibling.get() == this; });
    auto self = std::move(*place);
    siblings.erase(place);
    _parent = nullptr;
    ++_hierarchyVersion;
    return self;
}

void SceneObject::SetParent(SceneObject& parent) {
    if (!_parent || _hasEnded) return;
    if (parent.IsBelow(*this)) throw std::logic_error("an object cannot be put below itself: " + Path());
    parent._children.push_back(Release());
    _parent = &parent;
    MarkMoved();
    if (parent._isAwake) Wake();
    UpdateActive();
}

void SceneObject::MoveTo(size_t index) {
    if (!_parent) return;
    SceneObject& parent = *_parent;
    auto self = Release();
    _parent = &parent;
    index = std::min(index, parent._children.size());
    parent._children.insert(parent._children.begin() + static_cast<ptrdiff_t>(index), std::move(self));
}

bool SceneObject::IsBelow(const SceneObject& other) const {
    for (auto* object = this; object; object = object->_parent)
        if (object == &other) return true;
    return false;
}

SceneObject* SceneObject::Find(std::string_view path) const {
    auto* object = this;
    while (!path.empty()) {
        std::string_view name = path.substr(0, path.find('/'));
        path.remove_prefix(std::min(path.size(), name.size() + 1));
        auto& children = object->_children;
        auto found = std::find_if(children.begin(), children.end(), [&](auto& child) { return child->_name == name; });
        if (found == children.end()) return nullptr;
        object = found->get();
    }
    return const_cast<SceneObject*>(object);
}

SceneObject& SceneObject::Child(std::string_view path) {
    if (SceneObject* found = Find(path)) return *found;
    LogMissing(path);
    SceneObject* object = this;
    while (!path.empty()) {
        std::string_view name = path.substr(0, path.find('/'));
        path.remove_prefix(std::min(path.size(), name.size() + 1));
        SceneObject* next = object->Find(name);
        object = next ? next : &object->Create(std::string(name));
    }
    return *object;
}

SceneObject* SceneObject::FindDeep(std::string_view name) const {
    std::vector<const SceneObject*> level{this}, next;
    while (!level.empty()) {
        for (auto* object : level)
            for (auto& child : object->_children) {
                if (child->_name == name) return child.get();
                next.push_back(child.get());
            }
        level = std::exchange(next, {});
    }
    return nullptr;
}

SceneObject& SceneObject::Copy(SceneObject& parent) const {
    if (!_template) throw std::logic_error("only what a template made can be copied: " + Path());
    return _template->MakeElement(parent, _element);
}

void SceneObject::Destroy() {
    if (_hasEnded) return;
    if (_parent) Graveyard::Take(Release());
    End();
}

void SceneObject::DestroyChildren() {
    for (auto& child : std::exchange(_children, {})) {
        SceneObject& gone = *child;
        gone._parent = nullptr;
        Graveyard::Take(std::move(child));
        gone.End();
    }
    ++_hierarchyVersion;
}

void SceneObject::End() {
    if (_hasEnded) return;
    _hasEnded = true;
    // Loops by index: the callbacks may still add children, which have to end too, or remove components.
    for (size_t i = 0; i < _children.size(); ++i) _children[i]->End();
    for (size_t i = 0; i < _components.size(); ++i) _components[i]->End();
    _isActive = false;
    Vanish();
}

void SceneObject::SetKept() {
    SetParent(Scenes::Kept());
}

void SceneObject::SetActive(bool isActive) {
    if (_isActiveSelf == isActive) return;
    _isActiveSelf = isActive;
    UpdateActive();
}

void SceneObject::UpdateActive() {
    bool isActive = _isActiveSelf && (!_parent || _parent->_isActive);
    if (_isActive == isActive || _hasEnded) return;
    _isActive = isActive;
    ++_hierarchyVersion;
    for (size_t i = 0; i < _components.size(); ++i) _components[i]->UpdateState();
    // A component's step may move or destroy any of the children.
    std::vector<Ref<SceneObject>> children;
    for (auto& child : _children) children.emplace_back(*child);
    for (auto& child : children)
        if (child) child->UpdateActive();
}

void SceneObject::Wake() {
    if (_isAwake) return;
    _isAwake = true;
    for (size_t i = 0; i < _components.size(); ++i) _components[i]->Wake();
    std::vector<Ref<SceneObject>> children;
    for (auto& child : _children) children.emplace_back(*child);
    for (auto& child : children)
        if (child) child->Wake();
}

Component& SceneObject::Attach(std::unique_ptr<Component> component, unsigned char steps) {
    if (_hasEnded) throw std::logic_error("a component was added to a destroyed object: " + _name);
    Component& added = *_components.emplace_back(std::move(component));
    added._object = this;
    added._steps = steps;
    ComponentSteps::Join(added);
    ++_hierarchyVersion;
    if (_isAwake) added.Wake();
    return added;
}

void Component::Remove() {
    if (_hasEnded) return;
    auto& siblings = _object->_components;
    auto place = std::find_if(siblings.begin(), siblings.end(), [&](auto& sibling) { return sibling.get() == this; });
    Graveyard::Take(std::move(*place));
    siblings.erase(place);
    ++SceneObject::_hierarchyVersion;
    End();
}

void SceneObject::SetPosition(Vec2 position) {
    if (_position == position) return;
    _position = position;
    MarkMoved();
}

void SceneObject::SetAngles(Vec3 angles) {
    if (_angles == angles) return;
    _angles = angles;
    MarkMoved();
}

void SceneObject::SetScale(Vec2 scale) {
    if (_scale == scale) return;
    _scale = scale;
    MarkMoved();
}

void SceneObject::MarkMoved() {
    // If this object's world transform isn't cached, none below it is either.
    if (!_isWorldCached) return;
    _isWorldCached = false;
    for (auto& child : _children) child->MarkMoved();
}

const Affine& SceneObject::World() const {
    if (_isWorldCached) return _world;
    Affine local = Affine::Compose(_position, _angles, _scale);
    _world = _parent ? _parent->World() * local : local;
    _isWorldCached = true;
    return _world;
}

void SceneObject::SetWorldPosition(Vec2 position) {
    SetPosition(_parent ? _parent->World().Inverse().Point(position) : position);
}

void SceneObject::SetLayer(std::string_view layer) {
    _layer = layer;
    for (auto& child : _children) child->SetLayer(layer);
}

void SceneObject::LogMissing(std::string_view what) const {
    Log::Error(fmt::format("{}: \"{}\" is missing", Path(), what));
}
