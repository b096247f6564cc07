#pragma once

#include "engine/objects/Component.h"

// For a panel that is inserted into another panel. If the inner panel would lie below the outer one when it is shown,
// the outer panel's depth is added to the inner panel's. The search for the outer panel begins at the grandparent.
class UpdateDepth : public Component {
public:
    void Enabled() override;
};
