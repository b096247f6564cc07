#include "client/frame/spare/SpineFadeEffect.h"

#include "engine/animation/UISkeleton.h"
#include "engine/objects/SceneObject.h"

SpineFadeEffect& SpineFadeEffect::Add(SceneObject& target) {
    return target.GetOrAdd<SpineFadeEffect>();
}

void SpineFadeEffect::Created() {
    _skeletonAnimation = Object().GetBelow<UISkeleton>();
}

void SpineFadeEffect::Show(float alpha) {
    if (_skeletonAnimation) _skeletonAnimation->SetColor({1, 1, 1, alpha / 255});
}
