#pragma once

#include "client/frame/effects/SpriteFadeEffect.h"

class UISkeleton;

// A SpriteFadeEffect for a bare figure.
class SpineFadeEffect : public SpriteFadeEffect {
public:
    static SpineFadeEffect& Add(SceneObject& target);  // or the one that the object has

    void Created() override;

protected:
    void Show(float alpha) override;

private:
    Ref<UISkeleton> _skeletonAnimation;
};
