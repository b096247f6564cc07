#include "engine/animation/Easing.h"

#include <algorithm>
#include <cmath>

namespace {

// A fall from 0 to 1, then three ever smaller bounces. Each bounce is a parabola that touches 1 at both ends.
float Bounce(float factor) {
    constexpr float steep = 7.5625f, width = 2.75f;
    struct {
        float end, middle, lowest;
    } const bounces[] = {{1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}, {2.75f, 2.625f, 0.984375f}};
    for (auto& [end, middle, lowest] : bounces) {
        float offset = factor - middle / width;
        if (factor < end / width) return steep * offset * offset + lowest;
    }
    return 1;
}

}  // namespace

float Ease(Easing easing, float factor) {
    float left = 1 - factor;
    switch (easing) {
        case Easing::Linear: return factor;
        case Easing::In: return factor * factor;
        case Easing::Out: return 1 - left * left;
        case Easing::InOut: return factor < 0.5f ? 2 * factor * factor : 1 - 2 * left * left;
        case Easing::Back: return 1 + left * left * (1.7f - 2.7f * left);
        case Easing::Bounce: return Bounce(factor);
        case Easing::Hold: return factor < 1 ? 0.0f : 1.0f;
    }
    return factor;
}

float Wrapped(Wrap wrap, double passes) {
    if (wrap == Wrap::Once) return static_cast<float>(std::clamp(passes, 0.0, 1.0));
    double place = passes - std::floor(passes);
    bool isBack = wrap == Wrap::PingPong && std::fmod(std::floor(passes), 2) != 0;
    return static_cast<float>(isBack ? 1 - place : place);
}
