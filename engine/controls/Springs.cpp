#include "engine/controls/Springs.h"

#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UIPanel.h"

namespace {

constexpr float instantStrength = 1000;  // from this strength on, Begin moves the object to its target at once

}  // namespace

void Spring::Begin(Vec2 newTarget, float newStrength) {
    target = newTarget;
    strength = newStrength;
    SetEnabled(true);
    if (strength >= instantStrength) MoveTo(target);
}

void Spring::Animate() {
    constexpr float nearEnough = 0.01f;
    Vec2 left = (Object().Position() - target) * std::exp(-strength * Time::Delta());
    if (left.Length() < nearEnough) {
        left = {};
        SetEnabled(false);
    }
    MoveTo(target + left);
}

void Spring::MoveTo(Vec2 position) {
    Object().SetPosition(position);
}

SpringPosition& SpringPosition::Begin(SceneObject& object, Vec2 target, float strength) {
    auto& spring = object.GetOrAdd<SpringPosition>();
    spring.Spring::Begin(target, strength);
    return spring;
}

SpringPanel& SpringPanel::Begin(SceneObject& object, Vec2 target, float strength) {
    auto& spring = object.GetOrAdd<SpringPanel>();
    spring.Spring::Begin(target, strength);
    return spring;
}

void SpringPanel::MoveTo(Vec2 position) {
    const Vec2 delta = position - Object().Position(), scale = Object().Scale();
    if (auto* panel = Object().Get<UIPanel>())
        panel->SetClipOffset(panel->ClipOffset() - Vec2{delta.x / scale.x, delta.y / scale.y});
    Spring::MoveTo(position);
}
