#pragma once

#include <numeric>

#include "engine/objects/Component.h"

// Adapts its object once, when created, if the screen is less than twice as wide as high. On an upright screen,
// stretches the object vertically and moves it towards the middle; on a wide one, shrinks it and moves it outwards.
class AspectRatio43Converter : public Component {
public:
    void Created() override { SetConverter(); }
    static uint32_t GetGreatestCommonDivisor(uint32_t value1, uint32_t value2) { return std::gcd(value1, value2); }

private:
    void SetConverter();
};
