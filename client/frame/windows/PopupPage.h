#pragma once

#include "engine/objects/Component.h"

// One page of a popup that shows different ones in turn.
class PopupPage : public Component {
public:
    virtual void UpdateView() = 0;  // after an answer
    virtual void Tick() {}          // once a second
};
