#pragma once

#include "engine/animation/Easing.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// Moves one property from one value to another. A tween runs while it is enabled, and disables itself at the end. In a
// template, it starts when it is first shown or, with enabled="false", when code enables it. See Tweens.h.
class Tween : public Component {
public:
    static constexpr AnimationStage Stage = AnimationStage::Tween;

    float delay = 0, duration = 1;
    Easing easing = Easing::Linear;
    Wrap wrap = Wrap::Once;
    Callback<void()> onEnd;

    void Fields(FieldReader& fields) override;

    // Continues from the current position, towards the end or back to the start.
    void Play(bool isForward = true);
    void PlayReverse() { Play(false); }
    // Goes back to the start of the movement or, if the tween plays in reverse, to its end. The delay begins again.
    void Reset();
    void Restart() { Reset(), Play(_isForward); }

    void Animate() override;

protected:
    // The factor is already eased, so it may briefly leave the range from 0 to 1.
    virtual void OnUpdate(float factor, bool isFinished) = 0;

private:
    void Show(bool isFinished);

    float _waited = 0;
    double _time = 0;  // seconds into the movement, without the delay
    bool _isForward = true;
};
