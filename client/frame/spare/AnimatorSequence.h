#pragma once

#include "client/frame/effects/AnimationSequence.h"

class Animator;

// An AnimationSequence for the states of an animator.
class AnimatorSequence : public AnimationSequence {
public:
    static AnimatorSequence& Add(SceneObject& target);  // in place of the one that the object has

    void Created() override;

protected:
    bool HasAnimation() const override;
    Routine WaitAnimation(std::string aniName) override;
    bool IsEndless() const override;

private:
    Ref<Animator> _animator;
};
