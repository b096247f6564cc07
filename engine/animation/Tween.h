#pragma once

#include "engine/animation/Easing.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// Moves one property from a value to another. It runs while it is enabled and switches itself off at its end. One that
// a template brings starts when it is first shown, or with enabled="false" when code enables it. See Tweens.h.
class Tween : public Component {
public:
    static constexpr AnimationStage Stage = AnimationStage::Tween;

    float delay = 0, duration = 1;
    Easing easing = Easing::Linear;
    Wrap wrap = Wrap::Once;
    Callback<void()> onEnd;

    void Fields(FieldReader& fields) override;

    // On from where it is, towards the end or back.
    void Play(bool isForward = true);
    void PlayReverse() { Play(false); }
    // To where it starts from, with its delay before it.
    void Reset();
    void Restart() { Reset(), Play(_isForward); }

    void Animate() override;

protected:
    // The factor is eased and may leave 0 to 1 for a moment.
    virtual void OnUpdate(float factor, bool isFinished) = 0;

private:
    void Show(bool isFinished);

    float _waited = 0;
    double _time = 0;  // in the movement, without the delay
    bool _isForward = true;
};
