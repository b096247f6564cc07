#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/objects/Component.h"

// Lets the figure on its object make the sounds that its animations ask for.
class SpineSoundAttach : public Component {
public:
    void Created() override;

private:
    void EventAnimation(const SkeletonAnimation::Event& event);
};
