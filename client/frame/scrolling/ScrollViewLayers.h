#pragma once

#include "engine/objects/Component.h"

class UIScrollView;
class UIWidget;

// A background that goes along with a scroll view, but not as far.
class ScrollViewLayers : public Component {
public:
    static ScrollViewLayers& Get(SceneObject& object);  // added when there is none
    // The widget is as large as what is scrolled. Also measures the background.
    void Init(UIScrollView& scrollView, UIWidget& target, float offset);

    void LateUpdate() override;

private:
    Vec2 _size;
    Ref<UIScrollView> _scrollView;
    Ref<UIWidget> _target;
    float _offset = 1.1f;
};
