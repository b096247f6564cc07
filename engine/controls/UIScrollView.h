#pragma once

#include "base/EnumNames.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class UIPanel;
class UIScrollBar;

// Lets the player drag content behind the clip region of a panel. After the release, the content coasts. It can be
// dragged a little beyond its ends and springs back, or stops right at the ends if they are firm. The player can't move
// the content along an axis on which all of it fits into the region.
class UIScrollView : public Component {
public:
    NESTED_ENUM(Movement, Horizontal, Vertical, Unrestricted, Custom);

    Movement movement = Movement::Vertical;
    Vec2 customMovement{1, 1};     // for Custom: how far the content moves, relative to the finger
    Vec2 momentum;                 // in units per second
    Ref<SceneObject> measured;     // the object whose size decides how far to scroll; if null, all content counts
    Callback<void()> onDragEnded;  // called instead of coasting, to bring the content to rest

    void Fields(FieldReader& fields) override;

    bool CanMoveHorizontally() const { return Axes().x != 0; }
    bool CanMoveVertically() const { return Axes().y != 0; }
    bool HasMore() const { return FreeAxes() != Vec2{}; }  // whether the content exceeds the region on a scrolling axis
    UIPanel& Panel() const;
    Rect Bounds() const;  // of the content, in the panel's own coordinates

    Vec2 CoastingDistance() const;  // how far the momentum would still move the content

    // Moves the content by `delta`, in the panel's own coordinates. The clip region stays in place on the screen.
    void MoveRelative(Vec2 delta);
    // Scrolls to the start of the content: the upper left corner.
    void ResetPosition();
    // If the content has moved beyond its ends, brings it back, at once or with a spring. Returns whether it had to.
    bool RestrictWithinBounds(bool isAtOnce);

    void Press(bool isPressed);
    void Drag(Vec2 worldDelta);
    bool IsDragging() const { return _isDragging; }  // whether the content is following the finger

    void Created() override;
    void LateUpdate() override;
    void Disabled() override;
    void OnPress(bool isPressed) override { Press(isPressed); }
    void OnDrag(Vec2 delta) override { Drag(delta); }
    void OnScroll(float notches) override;

private:
    Vec2 Axes() const;
    Vec2 FreeAxes() const;
    Vec2 Overshoot(Vec2 delta = {}) const;  // how far the content would be beyond its ends after moving by `delta`
    Vec2 DistanceToRest() const;
    bool IsFarFromRest() const;
    void StopSpring();
    void Coast();
    void UpdateScrollBar();

    std::string _barName;
    Ref<UIScrollBar> _bar;
    Vec2 _margin;
    bool _hasWheel = true, _isFirm = false;
    bool _isPressed = false, _isDragging = false;
    bool _isFlung = false;  // whether the finger set the content in motion, not the wheel or the game
    Vec2 _dragged;          // how far the content was dragged since the last frame
    Vec2 _barPosition;
    uint64_t _barVersion = 0;
};
