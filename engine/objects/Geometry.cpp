#include "engine/objects/Geometry.h"

namespace {

constexpr float radiansPerDegree = 3.14159265358979f / 180;

}  // namespace

Affine Affine::Compose(Vec2 position, Vec3 angles, Vec2 scale) {
    if (angles == Vec3{}) return {{scale.x, 0}, {0, scale.y}, position};

    // Rotates about z, then x, then y, as seen from the front.
    float sx = std::sin(angles.x * radiansPerDegree), cx = std::cos(angles.x * radiansPerDegree);
    float sy = std::sin(angles.y * radiansPerDegree), cy = std::cos(angles.y * radiansPerDegree);
    float sz = std::sin(angles.z * radiansPerDegree), cz = std::cos(angles.z * radiansPerDegree);
    Vec2 right{cy * cz + sy * sx * sz, cx * sz};
    Vec2 up{-cy * sz + sy * sx * cz, cx * cz};
    return {right * scale.x, up * scale.y, position};
}

Affine Affine::Inverse() const {
    float area = right.x * up.y - right.y * up.x;
    if (area == 0) return {{}, {}, {}};
    Affine inverse{{up.y / area, -right.y / area}, {-up.x / area, right.x / area}, {}};
    inverse.origin = -inverse.Direction(origin);
    return inverse;
}

Rect Affine::Bounds(const Rect& box) const {
    Rect bounds;
    if (box.IsEmpty()) return bounds;
    for (Vec2 corner : {box.min, box.max, Vec2{box.min.x, box.max.y}, Vec2{box.max.x, box.min.y}})
        bounds.Include(Point(corner));
    return bounds;
}
