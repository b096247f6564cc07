#pragma once

#include <vector>

#include "engine/objects/Geometry.h"

class BoxCollider;

// What a finger at a point would touch: the collider that is on top as the player sees it. One on an object that is no
// widget ranks just below the lowest widget that belongs to it, or lowest of all in its panel.
class HitTest {
public:
    static BoxCollider* At(Vec2 worldPoint);

    // For many points within one frame: all colliders that are shown are put in order once, the topmost first.
    using Stack = std::vector<BoxCollider*>;
    static Stack Stacked();
    static BoxCollider* At(Vec2 worldPoint, const Stack& stack);
};
