#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// The box in which an object can be touched and can overlap other colliders. By default it covers the object's widget,
// and is at least fingerSize wide and high.
class BoxCollider : public Component {
public:
    static constexpr float fingerSize = 72;

    Callback<void()> onClick;  // for objects without a button
    bool isTrigger = false;

    void Fields(FieldReader& fields) override;

    Vec2 Size() const { return Box().Size(); }
    void SetSize(Vec2 size) { _size = size, _hasSize = true; }
    Vec2 Center() const { return Box().Center(); }
    void SetCenter(Vec2 center) { _center = center, _hasCenter = true; }

    Rect Box() const;  // in the object's own coordinates
    Rect WorldBounds() const;
    bool Covers(Vec2 worldPoint) const;
    bool Overlaps(const BoxCollider& other) const { return WorldBounds().Overlaps(other.WorldBounds()); }
    // Returns the triggers (colliders that mark a place to drop something on) that overlap this collider.
    std::vector<BoxCollider*> OverlappedTriggers() const;

    void OnClick() override { onClick(); }

private:
    Vec2 _size, _center;
    bool _hasSize = false, _hasCenter = false;
};
