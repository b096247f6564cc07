#pragma once

#include "client/frame/effects/AnimationSequence.h"

class Animator;

// An AnimationSequence for the states of an animator.
class AnimatorSequence : public AnimationSequence {
public:
    static AnimatorSequence& Add(SceneObject& target);  // replaces the object's existing one

    void Created() override;

protected:
    bool HasAnimation() const override;
    Routine WaitAnimation(std::string aniName) override;
    bool IsEndless() const override;

private:
    Ref<Animator> _animator;
};
