#pragma once

#include "engine/objects/Component.h"

// For a small hint that points at something. The hint is invisible while a tutorial is open, because the tutorial
// points at something itself.
class TutorialHint : public Component {
public:
    void LateUpdate() override;
};
