#pragma once

#include "engine/objects/Component.h"

// Keeps its object facing the player in the same way, however its parents are rotated.
class CameraFacingBillboard : public Component {
public:
    Vec3 direction{-1, 0, 0};  // where the object faces; the player looks along z

    void Fields(FieldReader& fields) override;
    void LateUpdate() override;
};
