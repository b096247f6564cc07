#pragma once

#include "engine/objects/Component.h"

class UIScrollView;

// Hands on what the finger does to this object, so that a list is dragged by its rows too. A button in a scroll view
// gets one by itself.
class UIDragScrollView : public Component {
public:
    Ref<UIScrollView> scrollView;  // when none is given, the nearest one above

    void Created() override;
    void Disabled() override;
    void OnPress(bool isPressed) override;
    void OnDrag(Vec2 way) override;
    void OnScroll(float notches) override;
};
