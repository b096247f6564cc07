#pragma once

#include "engine/objects/Component.h"

// On a panel that is put into another one: when it is shown and would lie below the outer panel, it adds the outer
// panel's depth to its own. The search begins at the grandparent.
class UpdateDepth : public Component {
public:
    void Enabled() override;
};
