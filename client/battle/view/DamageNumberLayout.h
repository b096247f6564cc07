#pragma once

#include <vector>

#include "engine/objects/SingleComponent.h"

// Decides where damage numbers start to rise. A number that would cover another one starts above it, if there is room.
class DamageNumberLayout : public PerScene<DamageNumberLayout> {
public:
    // Returns how far above `place` a number of that size has to start.
    float Lift(Vec2 place, Vec2 size, double start);

private:
    struct RisingNumber {
        Rect box;  // where the number starts; all numbers rise at the same speed
        double end;
    };

    std::vector<RisingNumber> _risingNumbers;
};
