#pragma once

#include "engine/objects/Component.h"

// On a small hint that points at something: it can't be seen while a tutorial shows, which points by itself.
class TutorialHint : public Component {
public:
    void LateUpdate() override;
};
