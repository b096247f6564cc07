#pragma once

#include "client/frame/effects/SpriteFadeEffect.h"

class UISkeleton;

// A SpriteFadeEffect for a figure that is only a UISkeleton.
class SpineFadeEffect : public SpriteFadeEffect {
public:
    static SpineFadeEffect& Add(SceneObject& target);  // returns the existing one if there is one

    void Created() override;

protected:
    void Show(float alpha) override;

private:
    Ref<UISkeleton> _skeletonAnimation;
};
