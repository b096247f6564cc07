#pragma once

#include "engine/Component.h"
#include "engine/SkeletonAnimation.h"

// Lets the figure on its object make the sounds that its animations ask for.
class SpineSoundAttach : public Component {
public:
    void Created() override;

private:
    void EventAnimation(const SkeletonAnimation::Event& event);
};
