#pragma once

#include "engine/objects/Geometry.h"

class SceneObject;
struct Touch;

// Tells all components of a touched object what the finger does to them: OnPress, OnDrag, OnClick and OnScroll. It
// listens to one finger at a time. A click is a press and a release on the same object.
class TouchMessages {
public:
    // A finger never stands quite still: less than this, in design units, is no movement.
    static constexpr float slip = 16;

    // Of the touch that is being told of, or of the last one.
    static int CurrentTouch() { return _current; }
    static Vec2 HitPoint() { return _point; }
    static bool HasMoved() { return _hasMoved; }
    // Whether somebody is told of a finger now. Who is destroyed under it never hears of its end.
    static bool IsHeard();
    // Of the finger that the first is being told of, the second hears from now on.
    static void HandOver(const SceneObject& from, SceneObject& to);

    // For handlers: this touch shall be no click, or none once it has moved.
    static void CancelClick() { _mayClick = false; }
    static void CancelClickWhenMoved() { _mayClickMoved = false; }
    static bool MayClick() { return _mayClick && (_mayClickMoved || !_hasMoved); }

private:
    friend class Input;

    static void Send();
    static void Scroll(Vec2 point, float notches);
    static void Clear();

    static void Begin(const Touch& touch);
    static void Follow(const Touch& touch);

    static inline int _current = 0;
    static inline bool _isHeld = false, _hasMoved = false, _mayClick = false, _mayClickMoved = true;
    static inline Vec2 _point, _start;
};
