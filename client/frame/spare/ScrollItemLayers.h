#pragma once

#include "engine/objects/Component.h"

class ScrollItem;

// A layer that moves along with the content of the ScrollItem that contains it, in proportion to the layer's own size.
class ScrollItemLayers : public Component {
public:
    void FirstFrame() override;
    void LateUpdate() override;

private:
    Vec2 _size;
    Ref<ScrollItem> _scrollItem;
};
