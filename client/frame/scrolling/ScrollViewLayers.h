#pragma once

#include "engine/objects/Component.h"

class UIScrollView;
class UIWidget;

// Moves a background along with a scroll view, but less far.
class ScrollViewLayers : public Component {
public:
    static ScrollViewLayers& Get(SceneObject& object);  // adds one if there is none
    // `target` has to be as large as the scrolled content. Init also measures the background.
    void Init(UIScrollView& scrollView, UIWidget& target, float offset);

    void LateUpdate() override;

private:
    Vec2 _size;
    Ref<UIScrollView> _scrollView;
    Ref<UIWidget> _target;
    float _offset = 1.1f;
};
