#pragma once

#include "engine/animation/Tweens.h"

// A TweenRotation that never overshoots, whatever its easing.
class TweenAxisRotation : public TweenRotation {
protected:
    void OnUpdate(float factor, bool isFinished) override {
        TweenRotation::OnUpdate(std::clamp(factor, 0.0f, 1.0f), isFinished);
    }
};
