#pragma once

#include "engine/objects/Component.h"

// Shows which part of a list is visible, by the position and length of its child "Foreground". The bar is hidden while
// the whole list is visible.
class UIScrollBar : public Component {
public:
    void Show(float start, float shown, float whole);
};
