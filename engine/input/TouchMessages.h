#pragma once

#include "engine/objects/Geometry.h"

class SceneObject;
struct Touch;

// Calls OnPress, OnDrag, OnClick and OnScroll on all components of the touched object. Follows one finger at a time. A
// click is a press and a release on the same object.
class TouchMessages {
public:
    // In design units. A finger never stays quite still, so up to this distance it counts as not moved.
    static constexpr float moveThreshold = 16;

    // CurrentTouch, HitPoint and HasMoved describe the current touch or, if there is none, the last one. Turning the
    // wheel sets HitPoint, too.
    static int CurrentTouch() { return _current; }
    static Vec2 HitPoint() { return _point; }
    static bool HasMoved() { return _hasMoved; }
    // Whether an object is getting messages about a touch now. If the touched object is destroyed, no other object is
    // told of the release.
    static bool IsHeard();
    // If `from` gets the messages of the current touch, `to` gets them from now on.
    static void HandOver(const SceneObject& from, SceneObject& to);

    // For handlers: CancelClick keeps this touch from becoming a click, CancelClickWhenMoved only if the finger moves.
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
