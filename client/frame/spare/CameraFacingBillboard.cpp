#include "client/frame/spare/CameraFacingBillboard.h"

#include <numbers>

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"

void CameraFacingBillboard::Fields(FieldReader& fields) {
    fields("direction", direction);
}

void CameraFacingBillboard::LateUpdate() {
    constexpr float degrees = 180 / std::numbers::pi_v<float>;
    float turned = 0;
    for (auto* above = Object().Parent(); above; above = above->Parent()) turned += above->Angles().z;
    const float level = std::hypot(direction.x, direction.z);
    Object().SetAngles(
        {-std::atan2(direction.y, level) * degrees, std::atan2(direction.x, direction.z) * degrees, -turned});
}
