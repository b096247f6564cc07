#pragma once

#include "engine/objects/Component.h"

// On a label: it keeps its font where the player's language has one of its own.
class IgnoreFontChange : public Component {
public:
    void Created() override;
};
