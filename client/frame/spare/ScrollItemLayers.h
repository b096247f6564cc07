#pragma once

#include "engine/objects/Component.h"

class ScrollItem;

// A layer that goes along with the content of the ScrollItem above it, as far as its own size lets it.
class ScrollItemLayers : public Component {
public:
    void FirstFrame() override;
    void LateUpdate() override;

private:
    Vec2 _size;
    Ref<ScrollItem> _scrollItem;
};
