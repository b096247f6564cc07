#pragma once

#include "engine/objects/Component.h"

// Pulls its object towards `target`, fast at first and then ever slower, equally at every frame rate. A strength of 8
// gives a visible spring; with 1000 or more the object arrives at once. The spring runs while it is enabled, and
// disables itself on arrival. `target` may change on the way.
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
    // Replaces a spring that is still running on the object.
    static SpringPosition& Begin(SceneObject& object, Vec2 target, float strength);
};

// For the panel of a scroll view: the content moves, and the clip region stays in place on the screen.
class SpringPanel : public Spring {
public:
    static SpringPanel& Begin(SceneObject& object, Vec2 target, float strength);

protected:
    void MoveTo(Vec2 position) override;
};
