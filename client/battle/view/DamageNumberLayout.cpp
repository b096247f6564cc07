#include "client/battle/view/DamageNumberLayout.h"

#include <algorithm>

namespace {

constexpr double risingTime = 0.5;  // seconds until a number's place is free again, though it may still be visible
constexpr int maxSteps = 4;         // more would move the number away from the unit
constexpr float closeness = 0.9f;   // shrinks the boxes, so that numbers one step apart don't overlap

}  // namespace

float DamageNumberLayout::Lift(Vec2 place, Vec2 size, double start) {
    std::erase_if(_risingNumbers, [&](const RisingNumber& number) { return number.end <= start; });
    auto boxAt = [&](int step) {
        return Rect::Around(place + Vec2{0, size.y * static_cast<float>(step)}, size * closeness);
    };
    int step = 0;
    while (step < maxSteps &&
           std::ranges::any_of(
               _risingNumbers, [&](const RisingNumber& number) { return number.box.Overlaps(boxAt(step)); }))
        ++step;
    step %= maxSteps;
    _risingNumbers.push_back({boxAt(step), start + risingTime});
    return size.y * static_cast<float>(step);
}
