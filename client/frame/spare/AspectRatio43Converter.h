#pragma once

#include <numeric>

#include "engine/objects/Component.h"

// Once, when it is made: stretches its object on screens less than twice as wide as high, and moves it inwards.
class AspectRatio43Converter : public Component {
public:
    void Created() override { SetConverter(); }
    static uint32_t GetGreatestCommonDivisor(uint32_t value1, uint32_t value2) { return std::gcd(value1, value2); }

private:
    void SetConverter();
};
