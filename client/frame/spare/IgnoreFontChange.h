#pragma once

#include "engine/objects/Component.h"

// Lets its label keep its font even if the player's language has a font of its own.
class IgnoreFontChange : public Component {
public:
    void Created() override;
};
