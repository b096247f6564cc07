#include "client/battle/view/NumberPlaces.h"

#include <algorithm>

namespace {

constexpr double risingTime = 0.5;  // then its place is free, though it can still be seen
constexpr int mostSteps = 4;        // more would lead off the figure
constexpr float closeness = 0.9f;   // who stands a step higher does not touch

}  // namespace

float NumberPlaces::Lift(Vec2 place, Vec2 size, double start) {
    std::erase_if(_risen, [&](const Risen& number) { return number.end <= start; });
    auto boxAt = [&](int step) {
        return Rect::Around(place + Vec2{0, size.y * static_cast<float>(step)}, size * closeness);
    };
    int step = 0;
    while (step < mostSteps &&
           std::ranges::any_of(_risen, [&](const Risen& number) { return number.box.Overlaps(boxAt(step)); }))
        ++step;
    step %= mostSteps;
    _risen.push_back({boxAt(step), start + risingTime});
    return size.y * static_cast<float>(step);
}
