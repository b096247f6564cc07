#pragma once

#include "base/EnumNames.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class UIPanel;
class UIScrollBar;

// Content that the finger moves behind the clipped region of its panel. It coasts when it is let go, gives way beyond
// its ends and comes back; one with firm ends stops there. Along an axis on which it fits into the region it rests.
class UIScrollView : public Component {
public:
    NESTED_ENUM(Movement, Horizontal, Vertical, Unrestricted, Custom);

    Movement movement = Movement::Vertical;
    Vec2 customMovement{1, 1};     // Custom: how much of the finger's way it goes
    Vec2 momentum;                 // in units a second
    Ref<SceneObject> measured;     // the part of its content that tells how far it scrolls; none: all of it
    Callback<void()> onDragEnded;  // brings the content to rest in place of coasting

    void Fields(FieldReader& fields) override;

    bool CanMoveHorizontally() const { return Ways().x != 0; }
    bool CanMoveVertically() const { return Ways().y != 0; }
    bool HasMore() const { return FreeWays() != Vec2{}; }  // along its way, than its region shows at a time
    UIPanel& Panel() const;
    Rect Bounds() const;  // of all its content, on the panel's sheet

    Vec2 CoastingWay() const;  // how far its momentum would still take it

    // Moves the panel and its region against each other, so that the region stays where it is on the screen. The way is
    // one on the panel's sheet.
    void MoveRelative(Vec2 way);
    // To where the content begins: the upper left corner.
    void ResetPosition();
    // Brings the content back to where it covers the region, at once or with a spring. Tells whether it had to.
    bool RestrictWithinBounds(bool isAtOnce);

    void Press(bool isPressed);
    void Drag(Vec2 worldWay);
    bool IsDragging() const { return _isDragging; }  // pressed, and the content has begun to follow

    void Created() override;
    void LateUpdate() override;
    void Disabled() override;
    void OnPress(bool isPressed) override { Press(isPressed); }
    void OnDrag(Vec2 way) override { Drag(way); }
    void OnScroll(float notches) override;

private:
    Vec2 Ways() const;
    Vec2 FreeWays() const;
    Vec2 Overshoot(Vec2 way = {}) const;  // of its content, once that has gone so far
    Vec2 WayToRest() const;
    bool IsFarFromRest() const;
    void StopSpring();
    void Coast();
    void UpdateScrollBar();

    std::string _barName;
    Ref<UIScrollBar> _bar;
    Vec2 _margin;
    bool _hasWheel = true, _isFirm = false;
    bool _isPressed = false, _isDragging = false;
    bool _isFlung = false;  // the finger has set it going, not the wheel or the game
    Vec2 _dragged;          // since the last frame
    Vec2 _barPosition;
    uint64_t _barVersion = 0;
};
