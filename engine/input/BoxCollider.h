#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// The box in which its object is touched and meets others. It is as big as the object's widget until it gets a size of
// its own, and big enough for a finger.
class BoxCollider : public Component {
public:
    static constexpr float fingerSize = 72;

    Callback<void()> onClick;  // for what is no button
    bool isTrigger = false;

    void Fields(FieldReader& fields) override;

    Vec2 Size() const { return Box().Size(); }
    void SetSize(Vec2 size) { _size = size, _hasSize = true; }
    Vec2 Center() const { return Box().Center(); }
    void SetCenter(Vec2 center) { _center = center, _hasCenter = true; }

    Rect Box() const;  // on its object's sheet
    Rect WorldBounds() const;
    bool Covers(Vec2 worldPoint) const;
    bool Overlaps(const BoxCollider& other) const { return WorldBounds().Overlaps(other.WorldBounds()); }
    // Those that mark a place to drop something on and lie under this one.
    std::vector<BoxCollider*> OverlappedTriggers() const;

    void OnClick() override { onClick(); }

private:
    Vec2 _size, _center;
    bool _hasSize = false, _hasCenter = false;
};
