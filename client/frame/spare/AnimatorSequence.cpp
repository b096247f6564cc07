#include "client/frame/spare/AnimatorSequence.h"

#include "engine/animation/Animator.h"
#include "engine/objects/SceneObject.h"

AnimatorSequence& AnimatorSequence::Add(SceneObject& target) {
    if (auto* running = target.Get<AnimatorSequence>()) running->Remove();
    return target.Add<AnimatorSequence>();
}

void AnimatorSequence::Created() {
    _animator = Object().Get<Animator>();
}

bool AnimatorSequence::HasAnimation() const {
    return bool(_animator);
}

Routine AnimatorSequence::WaitAnimation(std::string aniName) {
    _animator->Play(aniName);
    do {
        co_await EndOfFrame{};
    } while (_animator && _animator->NormalizedTime() < 1);
}

bool AnimatorSequence::IsEndless() const {
    return _animator && _animator->IsLooping();
}
