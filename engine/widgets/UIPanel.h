#pragma once

#include "engine/objects/Component.h"

// A layer of widgets. Panels are drawn by their own depth, wherever they stand in the hierarchy, and can clip what is
// below them, nested panels included.
class UIPanel : public Component {
public:
    UIPanel();

    void Fields(FieldReader& fields) override;

    int Depth() const { return _depth; }
    void SetDepth(int depth);
    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha) { _alpha = alpha; }

    // The clipped region on the panel's sheet, moved by an offset: a scroll view moves its panel one way and the offset
    // the other, so that the region stands still.
    bool IsClipping() const { return _clipSize.x > 0 && _clipSize.y > 0; }
    Vec2 ClipCenter() const { return _clipCenter; }
    Vec2 ClipSize() const { return _clipSize; }
    void SetClip(Vec2 center, Vec2 size) { _clipCenter = center, _clipSize = size; }
    Vec2 ClipOffset() const { return _clipOffset; }
    void SetClipOffset(Vec2 offset) { _clipOffset = offset; }
    Rect ClipRegion() const { return Rect::Around(_clipCenter + _clipOffset, _clipSize); }
    Rect WorldClip() const;  // cut by the regions of the panels above

    // The shift that brings a content box on this panel's sheet back into the region: zero when it covers the region
    // or lies inside it.
    Vec2 ConstrainOffset(const Rect& content) const;

private:
    friend class DrawList;

    int _depth = 0;
    float _alpha = 1;
    Vec2 _clipCenter, _clipSize, _clipOffset;
    uint64_t _made;  // breaks ties of depth
};
