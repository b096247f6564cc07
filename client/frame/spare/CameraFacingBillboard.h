#pragma once

#include "engine/objects/Component.h"

// Keeps its object turned the same way to the player, whatever turns the objects above it.
class CameraFacingBillboard : public Component {
public:
    Vec3 direction{-1, 0, 0};  // in which its front looks; the player looks along z

    void Fields(FieldReader& fields) override;
    void LateUpdate() override;
};
