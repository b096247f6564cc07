#pragma once

#include "engine/objects/Component.h"

class ScrollItem;

// Hands on what the finger does to this object, so that the content is dragged by its parts too.
class DragScrollItem : public Component {
public:
    Ref<ScrollItem> scrollItem;  // when none is given, the nearest one above

    void Disabled() override;
    void OnPress(bool pressed) override;
    void OnDrag(Vec2 way) override;
    void OnScroll(float delta) override;

private:
    ScrollItem* FindScrollItem() const;

    Ref<ScrollItem> _pressed;
};
