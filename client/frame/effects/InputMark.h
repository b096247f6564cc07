#pragma once

#include "engine/objects/Component.h"

// Shows a spark wherever a finger touches the screen.
class InputMark : public Component {
public:
    void Update() override;
};
