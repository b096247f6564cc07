#pragma once

#include <vector>

#include "engine/objects/Geometry.h"

class BoxCollider;

// Finds the collider that a touch at a point hits: the topmost one, as the player sees it. A collider on an object
// without a widget ranks just below the object's lowest descendant widget in the same panel. If there is none, it ranks
// lowest in its panel.
class HitTest {
public:
    static BoxCollider* At(Vec2 worldPoint);

    // For testing many points within one frame: Stacked sorts all visible colliders once, topmost first.
    using Stack = std::vector<BoxCollider*>;
    static Stack Stacked();
    static BoxCollider* At(Vec2 worldPoint, const Stack& stack);
};
