#pragma once

#include "engine/objects/Component.h"

// A spark wherever a finger comes down.
class InputMark : public Component {
public:
    void Update() override;
};
