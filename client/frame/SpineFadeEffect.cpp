#include "client/frame/SpineFadeEffect.h"

#include "engine/SceneObject.h"
#include "engine/UISkeleton.h"

SpineFadeEffect& SpineFadeEffect::Add(SceneObject& target) {
    return target.GetOrAdd<SpineFadeEffect>();
}

void SpineFadeEffect::Created() {
    _skeletonAnimation = Object().GetBelow<UISkeleton>();
}

void SpineFadeEffect::Show(float alpha) {
    if (_skeletonAnimation) _skeletonAnimation->SetColor({1, 1, 1, alpha / 255});
}
