#pragma once

#include "engine/objects/Component.h"

// Shows which part of a list is seen: the place of its child "Foreground" on the bar is that of the part in the whole.
// Beside a list that is seen whole there is no bar.
class UIScrollBar : public Component {
public:
    void Show(float start, float shown, float whole);
};
