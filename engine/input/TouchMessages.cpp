#include "engine/input/TouchMessages.h"

#include "engine/input/BoxCollider.h"
#include "engine/input/HitTest.h"
#include "engine/input/Touches.h"
#include "engine/objects/SceneObject.h"

namespace {

Ref<SceneObject> pressed;

// A handler may destroy or hide any of the components, so each is checked right before its call.
template <class Call>
void Tell(SceneObject* object, const char* message, Call call, bool withHidden = false) {
    if (!object) return;
    std::vector<Ref<Component>> components;
    for (auto* component : object->Components()) components.emplace_back(component);
    for (auto& component : components)
        if (component && (withHidden || component->IsActive()))
            Guarded(component.Get(), message, [&] { call(*component); });
}

SceneObject* ObjectAt(Vec2 point) {
    auto* hit = HitTest::At(point);
    return hit ? &hit->Object() : nullptr;
}

}  // namespace

void TouchMessages::Send() {
    auto all = Touches::All();
    for (auto& touch : std::vector<Touch>(all.begin(), all.end()))
        if (_isHeld && touch.id == _current)
            Follow(touch);
        else if (!_isHeld && touch.phase == Touch::Began && !Touches::IsWheel())
            Begin(touch);
}

bool TouchMessages::IsHeard() {
    return _isHeld && pressed;
}

void TouchMessages::HandOver(const SceneObject& from, SceneObject& to) {
    if (pressed == &from) pressed = to;
}

void TouchMessages::Begin(const Touch& touch) {
    _current = touch.id;
    _point = _start = touch.point;
    _isHeld = _mayClick = _mayClickMoved = true;
    _hasMoved = false;
    pressed = ObjectAt(_point);
    Tell(pressed.Get(), "OnPress", [](Component& component) { component.OnPress(true); });
}

void TouchMessages::Follow(const Touch& touch) {
    Vec2 delta = touch.point - std::exchange(_point, touch.point);
    if ((_point - _start).Length() > moveThreshold) _hasMoved = true;
    if (delta != Vec2{}) Tell(pressed.Get(), "OnDrag", [&](Component& component) { component.OnDrag(delta); });
    if (touch.phase != Touch::Ended && touch.phase != Touch::Canceled) return;

    _isHeld = false;
    // Components that were told of the press are told of the release too, even if hidden or disabled since.
    Tell(pressed.Get(), "OnPress", [](Component& component) { component.OnPress(false); }, true);
    SceneObject* released = ObjectAt(_point);
    if (touch.phase == Touch::Ended && MayClick() && released && pressed == released)
        Tell(released, "OnClick", [](Component& component) { component.OnClick(); });
}

void TouchMessages::Scroll(Vec2 point, float notches) {
    Tell(ObjectAt(_point = point), "OnScroll", [&](Component& component) { component.OnScroll(notches); });
}

void TouchMessages::Clear() {
    _isHeld = false;
    pressed = {};
}
