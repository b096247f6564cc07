#pragma once

#include <vector>

#include "engine/objects/SingleComponent.h"

// Where the numbers of hits begin to rise: one that would meet another starts above it.
class NumberPlaces : public PerScene<NumberPlaces> {
public:
    // How far above its place a number of that size starts.
    float Lift(Vec2 place, Vec2 size, double start);

private:
    struct Risen {
        Rect box;  // at its start; all rise alike
        double end;
    };

    std::vector<Risen> _risen;
};
