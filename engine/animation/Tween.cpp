#include "engine/animation/Tween.h"

#include "engine/objects/FieldReader.h"
#include "engine/objects/Time.h"

void Tween::Fields(FieldReader& fields) {
    bool isEnabled = IsEnabled();
    fields("enabled", isEnabled);
    SetEnabled(isEnabled);
    fields("delay", delay);
    fields("duration", duration);
    fields("ease", easing);
    fields("wrap", wrap);
}

void Tween::Play(bool isForward) {
    _isForward = isForward;
    SetEnabled(true);
}

void Tween::Reset() {
    _waited = 0;
    _time = _isForward ? 0 : duration;
    Show(false);
}

void Tween::Animate() {
    _waited += Time::Delta();
    float step = std::min(_waited - delay, Time::Delta());
    if (step < timeTolerance) return;

    _time += _isForward ? step : -step;
    bool isFinished = wrap == Wrap::Once && (_isForward ? _time >= duration - timeTolerance : _time <= timeTolerance);
    if (isFinished) _time = _isForward ? duration : 0;
    Show(isFinished);
    if (!isFinished) return;
    SetEnabled(false);
    onEnd();
}

void Tween::Show(bool isFinished) {
    double passes = duration > 0 ? _time / duration : _isForward;
    OnUpdate(Ease(easing, Wrapped(wrap, passes)), isFinished);
}
