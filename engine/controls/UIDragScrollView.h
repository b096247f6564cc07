#pragma once

#include "engine/objects/Component.h"

class UIScrollView;

// Passes touches on this object to a scroll view, so that the player can drag a list by its rows too. A button in a
// scroll view gets this component automatically.
class UIDragScrollView : public Component {
public:
    Ref<UIScrollView> scrollView;  // if not set, the nearest one among the parents

    void Created() override;
    void Disabled() override;
    void OnPress(bool isPressed) override;
    void OnDrag(Vec2 delta) override;
    void OnScroll(float notches) override;
};
