#pragma once

#include "engine/objects/Component.h"

// A layer of widgets. Panels are drawn in the order of their own depth, wherever they are in the hierarchy, and can
// clip all their descendants, including nested panels.
class UIPanel : public Component {
public:
    UIPanel();

    void Fields(FieldReader& fields) override;

    int Depth() const { return _depth; }
    void SetDepth(int depth);
    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha) { _alpha = alpha; }

    // The visible region in the panel's local coordinates, moved by an offset. A scroll view moves its panel one way
    // and the offset the other way, so that the region stays in place.
    bool IsClipping() const { return _clipSize.x > 0 && _clipSize.y > 0; }
    Vec2 ClipCenter() const { return _clipCenter; }
    Vec2 ClipSize() const { return _clipSize; }
    void SetClip(Vec2 center, Vec2 size) { _clipCenter = center, _clipSize = size; }
    Vec2 ClipOffset() const { return _clipOffset; }
    void SetClipOffset(Vec2 offset) { _clipOffset = offset; }
    Rect ClipRegion() const { return Rect::Around(_clipCenter + _clipOffset, _clipSize); }
    Rect WorldClip() const;  // in world coordinates, also limited by the regions of all parent panels

    // Returns how far to move a content box, in local coordinates, to bring it back into the region. Zero if it covers
    // the region or lies inside it.
    Vec2 ConstrainOffset(const Rect& content) const;

private:
    friend class DrawList;

    int _depth = 0;
    float _alpha = 1;
    Vec2 _clipCenter, _clipSize, _clipOffset;
    uint64_t _made;  // creation order, which decides between panels of equal depth
};
