#pragma once

#include "engine/objects/Component.h"

// One of several pages, of which a popup shows one at a time.
class PopupPage : public Component {
public:
    virtual void UpdateView() = 0;  // called after a response from the server
    virtual void Tick() {}          // called once a second
};
