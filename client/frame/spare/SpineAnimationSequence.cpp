#include "client/frame/spare/SpineAnimationSequence.h"

#include "engine/animation/UISkeleton.h"
#include "engine/objects/SceneObject.h"

SpineAnimationSequence& SpineAnimationSequence::Add(SceneObject& target) {
    if (auto* running = target.Get<SpineAnimationSequence>()) running->Remove();
    return target.Add<SpineAnimationSequence>();
}

void SpineAnimationSequence::Created() {
    _skeletonAnimation = Object().GetBelow<UISkeleton>();
}

void SpineAnimationSequence::Play(std::string_view aniName, AnimationSequenceDelegate completeDelegate) {
    _hasCallback = bool(completeDelegate);
    _animationSequenceCallback = std::move(completeDelegate);
    if (!_skeletonAnimation) return;
    _skeletonAnimation->OnComplete({this, &SpineAnimationSequence::DefaultComplete});
    _skeletonAnimation->Play(aniName, false);
}

void SpineAnimationSequence::DefaultComplete() {
    _skeletonAnimation->OnComplete({});
    if (_hasCallback)
        _animationSequenceCallback(Object());
    else
        Object().Destroy();
}
