#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/objects/Component.h"

// Plays the sounds that the animations of its object's figure ask for.
class SpineSoundAttach : public Component {
public:
    void Created() override;

private:
    void EventAnimation(const SkeletonAnimation::Event& event);
};
