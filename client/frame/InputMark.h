#pragma once

#include "engine/Component.h"

// A spark wherever a finger comes down.
class InputMark : public Component {
public:
    void Update() override;
};
