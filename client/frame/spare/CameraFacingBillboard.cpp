#include "client/frame/spare/CameraFacingBillboard.h"

#include <numbers>

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"

void CameraFacingBillboard::Fields(FieldReader& fields) {
    fields("direction", direction);
}

// The z angle is applied before the other two. So first remove the parents' rotation from the direction in which the
// object faces, and then turn the object upright.
void CameraFacingBillboard::LateUpdate() {
    constexpr float degrees = 180 / std::numbers::pi_v<float>;
    auto look = [&](Vec2 aside) {
        return Vec3{-std::atan2(aside.y, std::hypot(aside.x, direction.z)) * degrees,
                    std::atan2(aside.x, direction.z) * degrees, 0};
    };
    float turned = 0;
    for (auto* above = Object().Parent(); above; above = above->Parent()) turned += above->Angles().z;
    const Vec2 aside{direction.x, direction.y};
    const Affine back = Affine::Compose({}, {0, 0, -turned}, {1, 1});
    const Affine upright = back * Affine::Compose({}, look(aside), {1, 1});
    Vec3 angles = look(back.Direction(aside));
    angles.z = std::atan2(upright.right.y, upright.up.y) * degrees;
    Object().SetAngles(angles);
}
