#pragma once

#include "engine/objects/Component.h"

class ScrollItem;

// Passes touches on its object to a ScrollItem, so that the player can also drag the content by the things on it.
class DragScrollItem : public Component {
public:
    Ref<ScrollItem> scrollItem;  // by default, the nearest one among the parents

    void Disabled() override;
    void OnPress(bool pressed) override;
    void OnDrag(Vec2 way) override;
    void OnScroll(float delta) override;

private:
    ScrollItem* FindScrollItem() const;

    Ref<ScrollItem> _pressed;
};
