#include "client/frame/effects/SpriteFadeEffect.h"

#include "client/frame/effects/FadeColorView.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"

SpriteFadeEffect& SpriteFadeEffect::Add(SceneObject& target) {
    return target.GetOrAdd<SpriteFadeEffect>();
}

void SpriteFadeEffect::Created() {
    _characterRes = Object().GetBelow<FadeColorView>();
}

void SpriteFadeEffect::Fade(float start, float end, FadeDelegate del) {
    _start = start;
    _end = end;
    _time = 0;
    _isFading = true;
    _fadeDelegate = std::move(del);
    Invoke(&SpriteFadeEffect::EndFade, _speed);
}

void SpriteFadeEffect::Show(float alpha) {
    if (_characterRes) _characterRes->FadeColor(alpha);
}

void SpriteFadeEffect::Update() {
    if (!_isFading) return;
    _time = _speed > 0 ? _time + Time::Delta() / _speed : 1;
    Show(Mix(_start, _end, std::min(_time, 1.0f)));
}

void SpriteFadeEffect::EndFade() {
    Show(_end);
    _isFading = false;
    _fadeDelegate();
}
