#include "client/frame/scrolling/ScrollItem.h"

#include "client/frame/scrolling/PinchZoomScrollItem.h"
#include "engine/controls/Springs.h"
#include "engine/input/TouchMessages.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UIWidget.h"

namespace {

constexpr float rest = 0.0001f;

Vec2 Snapped(Vec2 place) {
    return {std::nearbyint(place.x), std::nearbyint(place.y)};
}

}  // namespace

void ScrollItem::Fields(FieldReader& fields) {
    float wheel = 0;
    fields("target", _targetName);
    fields("ways", scale);
    fields("wheel", wheel);
    fields("momentum", momentumAmount);
    fields("restrict", restrictWithinPanel);
    fields("effect", dragEffect);
    scrollMomentum = scale * wheel;
}

void ScrollItem::Created() {
    _pinchZoom = Object().Get<PinchZoomScrollItem>();
    if (!_targetName.empty()) target = Object().Child(_targetName);
    if (target && !contentRect) contentRect = target->Get<UIWidget>();
    if (target) _targetPos = target->WorldPosition();
}

bool ScrollItem::IsScaling() const {
    return _pinchZoom && _pinchZoom->IsScaling();
}

bool ScrollItem::FindPanel() {
    if (!panelRegion && target->Parent()) panelRegion = target->Parent()->GetInParents<UIPanel>();
    return restrictWithinPanel && panelRegion;
}

void ScrollItem::UpdateBounds() {
    const SceneObject& panel = panelRegion->Object();
    _bounds = contentRect ? (panel.World().Inverse() * contentRect->Object().World()).Bounds(contentRect->Box())
                          : WidgetBounds(*target, panel);
}

bool ScrollItem::Constrain(bool isAtOnce) {
    Vec2 back = panelRegion->ConstrainOffset(_bounds);
    if (back == Vec2{}) return false;
    Affine toParent = target->Parent()->World().Inverse() * panelRegion->Object().World();
    Vec2 place = target->Position() + toParent.Direction(back);
    if (isAtOnce)
        target->SetPosition(place);
    else
        SpringPosition::Begin(*target, place, 13);
    return true;
}

bool ScrollItem::Settle() {
    if (!target || !FindPanel()) return false;
    UpdateBounds();
    if (!Constrain(dragEffect == DragEffect::None)) return false;
    _momentum = _scroll = {};
    return true;
}

void ScrollItem::CancelMovement() {
    _momentum = _scroll = {};
    if (!target) return;
    target->SetPosition(Snapped(target->Position()));
    _targetPos = target->WorldPosition();
}

void ScrollItem::CancelSpring() {
    if (auto* spring = target ? target->Get<SpringPosition>() : nullptr) spring->SetEnabled(false);
}

void ScrollItem::Move(Vec2 worldDelta) {
    if (!target || IsScaling()) return;
    if (!panelRegion) return target->SetWorldPosition(target->WorldPosition() + worldDelta);
    Affine toParent = target->Parent()->World().Inverse();
    // If a spring or a pinch has moved the content, continue from its new place.
    if (Snapped(toParent.Point(_targetPos)) != target->Position()) _targetPos = target->WorldPosition();
    _targetPos += worldDelta;
    target->SetPosition(Snapped(toParent.Point(_targetPos)));
}

void ScrollItem::MoveRelative(Vec2 relative) {
    if (!panelRegion) return;
    Object().SetPosition(Object().Position() + relative);
    if (panelRegion->Object().IsBelow(Object())) panelRegion->SetClipOffset(panelRegion->ClipOffset() - relative);
    if (target) UpdateBounds();
}

void ScrollItem::OnPress(bool pressed) {
    if (IsScaling()) {
        _isStarted = _isPressed = false;
        return;
    }
    // A time scale of 0 is a pause with a menu, in which the player may drag. A time scale just above 0 is an effect,
    // during which dragging must not work.
    constexpr float nearlyStanding = 0.01f;
    if (Time::Scale() != 0 && Time::Scale() < nearlyStanding) return;
    if (!IsActive() || !target || pressed == _isPressed) return;
    if (pressed) return Press();
    if (_touch != TouchMessages::CurrentTouch()) return;
    _isPressed = false;
    if (FindPanel() && dragEffect == DragEffect::MomentumAndSpring && Constrain(false)) _momentum = _scroll = {};
}

void ScrollItem::Press() {
    _isPressed = true;
    _isStarted = false;
    _touch = TouchMessages::CurrentTouch();
    CancelMovement();
    CancelSpring();
    if (FindPanel()) UpdateBounds();
}

void ScrollItem::OnDrag(Vec2 way) {
    if (!_isPressed || _touch != TouchMessages::CurrentTouch() || !IsActive() || !target) return;
    TouchMessages::CancelClickWhenMoved();
    if (!std::exchange(_isStarted, true)) return;

    const Affine& world = target->World();
    Vec2 offset = world.Direction(world.Inverse().Direction(way) * scale);
    constexpr float blend = 0.67f;
    if (dragEffect != DragEffect::None) _momentum += offset * (0.01f * momentumAmount * blend);
    Move(offset);
    if (!FindPanel()) return;
    UpdateBounds();
    if (dragEffect != DragEffect::MomentumAndSpring && Constrain(true)) CancelMovement();
}

void ScrollItem::OnScroll(float delta) {
    if (IsActive()) _scroll -= scrollMomentum * (delta * 0.05f);
}

// Returns how far the momentum carries the content in the given time, and reduces the momentum accordingly. The
// momentum is in units per sixtieth of a second.
Vec2 ScrollItem::Coast(float seconds) {
    constexpr float strength = 9;
    Vec2 before = _momentum;
    _momentum *= std::exp(-strength * seconds);
    return (before - _momentum) * (60 / strength);
}

void ScrollItem::LateUpdate() {
    if (!target) return;
    float seconds = Time::RealDelta();
    _momentum -= _scroll;
    _scroll *= std::exp(-20 * seconds);
    if (_momentum.Length() < rest) return;
    Vec2 way = Coast(seconds);
    if (_isPressed) return;

    bool isRestricted = FindPanel();
    Move(way);
    if (isRestricted && !Settle()) CancelSpring();
    Coast(seconds);
    if (_momentum.Length() < rest) CancelMovement();
}
