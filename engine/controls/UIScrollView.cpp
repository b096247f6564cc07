#include "engine/controls/UIScrollView.h"

#include "engine/controls/Springs.h"
#include "engine/controls/UIScrollBar.h"
#include "engine/controls/UIWrapContent.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/TouchMessages.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UIWidget.h"

namespace {

// How fast momentum fades, as exponential rates per second: while coasting, beyond an end, and under a resting finger.
constexpr float friction = 4, frictionOutside = 30, frictionUnderFinger = 25;
constexpr float slowest = 15;  // in units per second; slower content counts as resting
// Beyond an end, the content follows only part of the finger's movement: at first the share `elasticity`, then ever
// less. It stops at `maxOvershoot`, a share of the region's size, so that part of the content stays in sight.
constexpr float elasticity = 0.4f;
constexpr float maxOvershoot = 0.35f;
constexpr float notchDistance = 140;
// If the wheel would move the content beyond an end, this share of the excess is dropped. The rest makes sure that the
// content reaches the end.
constexpr float wheelLoss = 0.9f;
constexpr float springStrength = 12;
constexpr Vec2 everywhere{100'000, 100'000};

// Returns how much of the step `delta` to take back because it led beyond an end. `overshoot` is how far beyond the end
// the content is now, `room` how far it may go.
float LostBeyond(float delta, float overshoot, float room) {
    if (delta * overshoot <= 0) return 0;
    const float step = std::min(std::abs(delta), std::abs(overshoot)), before = std::abs(overshoot) - step;
    const float kept = before < room ? elasticity * (1 - before / room) : 0;
    return std::copysign(step * (1 - kept), delta);
}

}  // namespace

void UIScrollView::Fields(FieldReader& fields) {
    fields("movement", movement);
    fields("customMovement", customMovement);
    fields("margin", _margin);  // free space around the content, for shadows
    fields("wheel", _hasWheel);
    fields("firm", _isFirm);  // for scenery, which has nothing to show beyond its ends
    fields("bar", _barName);  // the name of a UIScrollBar beside this object
}

void UIScrollView::Created() {
    // Makes the view touchable in the gaps between its contents too. The panel cuts this box off at its clip region.
    if (!Object().Get<BoxCollider>()) Object().Add<BoxCollider>().SetSize(everywhere);
    if (_barName.empty() || !Object().Parent()) return;
    _bar = Object().Parent()->Child(_barName).Need<UIScrollBar>();
}

UIPanel& UIScrollView::Panel() const {
    return Object().Need<UIPanel>();
}

Vec2 UIScrollView::Axes() const {
    switch (movement) {
        case Movement::Horizontal: return {1, 0};
        case Movement::Vertical: return {0, 1};
        case Movement::Unrestricted: return {1, 1};
        case Movement::Custom: return customMovement;
    }
    return {};
}

Rect UIScrollView::Bounds() const {
    Rect bounds = WidgetBounds(measured ? *measured : Object(), Object());
    for (auto* content : Object().AllBelow<UIWrapContent>(false))
        bounds.Include((Object().World().Inverse() * content->Object().World()).Bounds(content->Extent()));
    if (bounds.IsEmpty()) return bounds;
    return {bounds.min - _margin, bounds.max + _margin};
}

Vec2 UIScrollView::FreeAxes() const {
    Vec2 content = Bounds().Size(), region = Panel().ClipSize(), axes = Axes();
    return {content.x > region.x ? axes.x : 0, content.y > region.y ? axes.y : 0};
}

Vec2 UIScrollView::Overshoot(Vec2 delta) const {
    const Rect content = Bounds();
    Vec2 back = Panel().ConstrainOffset({content.min + delta, content.max + delta});
    return {CanMoveHorizontally() ? -back.x : 0, CanMoveVertically() ? -back.y : 0};
}

void UIScrollView::MoveRelative(Vec2 delta) {
    Object().SetPosition(Object().Position() + delta * Object().Scale());
    UIPanel& panel = Panel();
    panel.SetClipOffset(panel.ClipOffset() - delta);
}

void UIScrollView::StopSpring() {
    if (auto* spring = Object().Get<SpringPanel>()) spring->SetEnabled(false);
}

void UIScrollView::ResetPosition() {
    StopSpring();
    momentum = {};
    Rect content = Bounds(), region = Panel().ClipRegion();
    if (content.IsEmpty()) return;
    MoveRelative({CanMoveHorizontally() ? region.min.x - content.min.x : 0,
                  CanMoveVertically() ? region.max.y - content.max.y : 0});
}

bool UIScrollView::RestrictWithinBounds(bool isAtOnce) {
    Vec2 overshoot = Overshoot();
    if (overshoot == Vec2{}) return false;
    momentum = {};
    if (isAtOnce) {
        StopSpring();  // a spring that is still running would move the content away again
        MoveRelative(-overshoot);
    } else {
        SpringPanel::Begin(Object(), Object().Position() - overshoot * Object().Scale(), springStrength);
    }
    return true;
}

void UIScrollView::Press(bool isPressed) {
    if (_isPressed == isPressed || (isPressed && !IsActive())) return;
    _isPressed = isPressed;
    bool wasDragging = std::exchange(_isDragging, false);
    if (isPressed) {
        // A touch that stops a coasting list isn't meant for whatever lies under the finger.
        if (_isFlung) TouchMessages::CancelClick();
        StopSpring();
        momentum = _dragged = {};
        return;
    }
    _isFlung |= wasDragging;
    if (wasDragging && onDragEnded) return onDragEnded();
    if (momentum == Vec2{}) RestrictWithinBounds(false);
}

void UIScrollView::Disabled() {
    _isPressed = _isDragging = _isFlung = false;
    momentum = {};
}

void UIScrollView::Drag(Vec2 worldDelta) {
    if (!_isPressed || !IsActive()) return;
    if (!_isDragging) {
        if (!TouchMessages::HasMoved() || !HasMore()) return;
        _isDragging = true;
        TouchMessages::CancelClick();
    }
    StopSpring();  // a spring started since the press would pull against the finger
    Vec2 delta = Object().World().Inverse().Direction(worldDelta) * FreeAxes();
    MoveRelative(delta);
    Vec2 overshoot = Overshoot(), room = _isFirm ? Vec2{} : Panel().ClipRegion().Size() * maxOvershoot;
    Vec2 lost{LostBeyond(delta.x, overshoot.x, room.x), LostBeyond(delta.y, overshoot.y, room.y)};
    MoveRelative(-lost);
    _dragged += delta - lost;
}

void UIScrollView::OnScroll(float notches) {
    if (!_hasWheel || movement == Movement::Unrestricted) return;
    // Turning the wheel away from the player scrolls up or, in a horizontal list, to the left.
    Vec2 delta = Vec2{1, -1} * FreeAxes() * (notches * notchDistance);
    if (delta == Vec2{}) return;
    StopSpring();
    _isFlung = false;
    momentum += delta * friction;
    // Turning the wheel further at an end would otherwise move the content out of sight.
    momentum -= Overshoot(CoastingDistance()) * (wheelLoss * friction);
}

void UIScrollView::LateUpdate() {
    if (_isPressed && !TouchMessages::IsHeard()) Press(false);  // the touched object was destroyed
    float seconds = Time::RealDelta();
    if (_isPressed) {
        // Only the finger's latest speed counts.
        if (seconds > 0)
            momentum = Mix(std::exchange(_dragged, {}) / seconds, momentum, std::exp(-frictionUnderFinger * seconds));
    } else if (momentum != Vec2{}) {
        Coast();
    }
    if (_isFlung && !_isPressed) _isFlung = IsFarFromRest();
    UpdateScrollBar();
}

Vec2 UIScrollView::CoastingDistance() const {
    return momentum / friction;
}

Vec2 UIScrollView::DistanceToRest() const {
    auto* spring = Object().Get<SpringPanel>();
    return spring && spring->IsEnabled() ? spring->target - Object().Position() : CoastingDistance();
}

// Whether the content will still move noticeably. Its overshoot counts too: beyond an end, it has to come back, even if
// it hardly moves at the moment.
bool UIScrollView::IsFarFromRest() const {
    const Vec2 delta = DistanceToRest();
    return delta != Vec2{} && std::max(delta.Length(), Overshoot().Length()) > TouchMessages::moveThreshold;
}

void UIScrollView::Coast() {
    // If a spring has been started in the meantime, it decides where the content goes.
    auto* spring = Object().Get<SpringPanel>();
    if (spring && spring->IsEnabled()) {
        momentum = {};
        return;
    }
    float seconds = Time::RealDelta();
    MoveRelative(momentum * seconds);
    const Vec2 overshoot = Overshoot();
    if (_isFirm) {
        MoveRelative(-overshoot);
        momentum = {overshoot.x == 0 ? momentum.x : 0, overshoot.y == 0 ? momentum.y : 0};
    }
    momentum *= std::exp(-(_isFirm || overshoot == Vec2{} ? friction : frictionOutside) * seconds);
    if (momentum.Length() > slowest) return;
    momentum = {};
    RestrictWithinBounds(false);
}

void UIScrollView::UpdateScrollBar() {
    if (!_bar || (_barPosition == Object().Position() && _barVersion == SceneObject::HierarchyVersion())) return;
    _barPosition = Object().Position();
    _barVersion = SceneObject::HierarchyVersion();
    Rect content = Bounds(), region = Panel().ClipRegion();
    if (CanMoveVertically())
        _bar->Show(content.max.y - region.max.y, region.Size().y, content.Size().y);
    else
        _bar->Show(region.min.x - content.min.x, region.Size().x, content.Size().x);
}
