#include "client/frame/effects/AnimationSequence.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"

AnimationSequence& AnimationSequence::Add(SceneObject& target) {
    if (auto* running = target.Get<AnimationSequence>()) running->Remove();
    auto& sequence = target.Add<AnimationSequence>();
    sequence._animation = target.Get<ClipPlayer>();
    return sequence;
}

void AnimationSequence::PlaySequence(std::vector<std::string> aniNameList, AnimationSequenceDelegate callback) {
    PlaySequence(std::move(aniNameList), 0, std::move(callback));
}

void AnimationSequence::PlaySequence(std::vector<std::string> aniNameList, float delayTime,
                                     AnimationSequenceDelegate callback) {
    _hasCallback = bool(callback);
    _animationSequenceCallback = std::move(callback);
    _animationList = std::move(aniNameList);
    _delayTime = delayTime;
    if (_delayTime <= 0) Play();
}

void AnimationSequence::Update() {
    if (_delayTime <= 0) return;
    _delayTime -= Time::Delta();
    if (_delayTime <= 0) Play();
}

bool AnimationSequence::HasAnimation() const {
    return bool(_animation);
}

void AnimationSequence::Play() {
    if (!HasAnimation() || _animationList.empty()) return DestroySelf();
    if (!Object().IsActive()) Object().SetActive(true);
    StopRoutines();
    Run(PlayAll());
}

Routine AnimationSequence::PlayAll() {
    for (size_t i = 0; i < _animationList.size(); ++i) co_await WaitAnimation(_animationList[i]);
    End();
}

Routine AnimationSequence::WaitAnimation(std::string aniName) {
    if (!_animation->Has(aniName)) co_await NextFrame{};
    _animation->Play(aniName);  // logs an error if the clip is missing
    do {
        co_await EndOfFrame{};
    } while (_animation && _animation->NormalizedTime(aniName) < 1);
}

bool AnimationSequence::IsEndless() const {
    return _animation && _animation->WrapMode(_animationList.back()) != Wrap::Once;
}

void AnimationSequence::End() {
    SceneObject& object = Object();
    if (_hasCallback)
        _animationSequenceCallback(object);
    else if (!IsEndless())
        return object.Destroy();
    Remove();
}
