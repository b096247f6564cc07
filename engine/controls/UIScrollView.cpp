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

// What is lost of a movement, a second: while it coasts, when it has gone beyond an end, and when the finger rests.
constexpr float friction = 4, frictionOutside = 30, frictionOfFinger = 25;
constexpr float slowest = 15;      // units a second; less is rest
constexpr float giving = 0.4f;     // how much of the finger's way the content goes beyond an end: ever less,
constexpr float farthest = 0.35f;  // up to this share of its region, for it stays in sight
constexpr float notchWay = 140;
constexpr float lostOfWheel = 0.9f;  // of what it would take the content beyond an end; the rest lets it arrive there
constexpr float springBack = 12;
constexpr Vec2 everywhere{100'000, 100'000};

// How much of a step that has led beyond an end is taken back. `room` is how far the content may go there.
float LostBeyond(float way, float overshoot, float room) {
    if (way * overshoot <= 0) return 0;
    const float step = std::min(std::abs(way), std::abs(overshoot)), before = std::abs(overshoot) - step;
    const float kept = before < room ? giving * (1 - before / room) : 0;
    return std::copysign(step * (1 - kept), way);
}

}  // namespace

void UIScrollView::Fields(FieldReader& fields) {
    fields("movement", movement);
    fields("customMovement", customMovement);
    fields("margin", _margin);  // free space round the content, for shadows
    fields("wheel", _hasWheel);
    fields("firm", _isFirm);  // for scenery: there is nothing to be seen beyond its ends
    fields("bar", _barName);  // the name of a UIScrollBar beside this object
}

void UIScrollView::Created() {
    // Also where nothing of its content lies. The panel cuts this off at its region.
    if (!Object().Get<BoxCollider>()) Object().Add<BoxCollider>().SetSize(everywhere);
    if (_barName.empty() || !Object().Parent()) return;
    _bar = Object().Parent()->Child(_barName).Need<UIScrollBar>();
}

UIPanel& UIScrollView::Panel() const {
    return Object().Need<UIPanel>();
}

Vec2 UIScrollView::Ways() const {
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

Vec2 UIScrollView::FreeWays() const {
    Vec2 content = Bounds().Size(), region = Panel().ClipSize(), ways = Ways();
    return {content.x > region.x ? ways.x : 0, content.y > region.y ? ways.y : 0};
}

Vec2 UIScrollView::Overshoot(Vec2 way) const {
    const Rect content = Bounds();
    Vec2 back = Panel().ConstrainOffset({content.min + way, content.max + way});
    return {CanMoveHorizontally() ? -back.x : 0, CanMoveVertically() ? -back.y : 0};
}

void UIScrollView::MoveRelative(Vec2 way) {
    Object().SetPosition(Object().Position() + way * Object().Scale());
    UIPanel& panel = Panel();
    panel.SetClipOffset(panel.ClipOffset() - way);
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
        StopSpring();  // it is on its way to where an end was before
        MoveRelative(-overshoot);
    } else {
        SpringPanel::Begin(Object(), Object().Position() - overshoot * Object().Scale(), springBack);
    }
    return true;
}

void UIScrollView::Press(bool isPressed) {
    if (_isPressed == isPressed || (isPressed && !IsActive())) return;
    _isPressed = isPressed;
    bool wasDragging = std::exchange(_isDragging, false);
    if (isPressed) {
        // Who stops a list that he has flung does not mean what happens to lie there.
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

void UIScrollView::Drag(Vec2 worldWay) {
    if (!_isPressed || !IsActive()) return;
    if (!_isDragging) {
        if (!TouchMessages::HasMoved() || !HasMore()) return;
        _isDragging = true;
        TouchMessages::CancelClick();
    }
    StopSpring();  // one that has begun since the press would hold the content against the finger
    Vec2 way = Object().World().Inverse().Direction(worldWay) * FreeWays();
    MoveRelative(way);
    Vec2 overshoot = Overshoot(), room = _isFirm ? Vec2{} : Panel().ClipRegion().Size() * farthest;
    Vec2 lost{LostBeyond(way.x, overshoot.x, room.x), LostBeyond(way.y, overshoot.y, room.y)};
    MoveRelative(-lost);
    _dragged += way - lost;
}

void UIScrollView::OnScroll(float notches) {
    if (!_hasWheel || movement == Movement::Unrestricted) return;
    // Away from the player is up, and in a row to the left.
    Vec2 way = Vec2{1, -1} * FreeWays() * (notches * notchWay);
    if (way == Vec2{}) return;
    StopSpring();
    _isFlung = false;
    momentum += way * friction;
    // A wheel that turns on at an end would take the content out of sight.
    momentum -= Overshoot(CoastingWay()) * (lostOfWheel * friction);
}

void UIScrollView::LateUpdate() {
    if (_isPressed && !TouchMessages::IsHeard()) Press(false);  // what was touched is gone
    float seconds = Time::RealDelta();
    if (_isPressed) {
        // What counts is how fast the finger was in the end.
        if (seconds > 0)
            momentum = Mix(std::exchange(_dragged, {}) / seconds, momentum, std::exp(-frictionOfFinger * seconds));
    } else if (momentum != Vec2{}) {
        Coast();
    }
    if (_isFlung && !_isPressed) _isFlung = IsFarFromRest();
    UpdateScrollBar();
}

Vec2 UIScrollView::CoastingWay() const {
    return momentum / friction;
}

Vec2 UIScrollView::WayToRest() const {
    auto* spring = Object().Get<SpringPanel>();
    return spring && spring->IsEnabled() ? spring->target - Object().Position() : CoastingWay();
}

// From beyond an end it comes back, also when it just turns there.
bool UIScrollView::IsFarFromRest() const {
    const Vec2 way = WayToRest();
    return way != Vec2{} && std::max(way.Length(), Overshoot().Length()) > TouchMessages::slip;
}

void UIScrollView::Coast() {
    // Whoever has begun a spring since then decides where the content goes.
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
