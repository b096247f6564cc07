#pragma once

#include "engine/objects/Component.h"

// Draws its object to a target, the faster the farther it still is; the same way at every frame rate. Strength 8 is a
// spring that one sees, 10000 arrives at once. It runs while it is enabled and switches itself off when it has arrived.
// The target may be shifted on the way.
class Spring : public Component {
public:
    static constexpr AnimationStage Stage = AnimationStage::Tween;

    Vec2 target;
    float strength = 8;

    void Animate() override;

protected:
    void Begin(Vec2 newTarget, float newStrength);
    virtual void MoveTo(Vec2 position);
};

class SpringPosition : public Spring {
public:
    // Takes over from one that is still running.
    static SpringPosition& Begin(SceneObject& object, Vec2 target, float strength);
};

// For the panel of a scroll view: its clipped region stays where it is on the screen.
class SpringPanel : public Spring {
public:
    static SpringPanel& Begin(SceneObject& object, Vec2 target, float strength);

protected:
    void MoveTo(Vec2 position) override;
};
