#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class FadeColorView;

// Fades the figure below its object in or out.
class SpriteFadeEffect : public Component {
public:
    using FadeDelegate = Callback<void()>;

    static SpriteFadeEffect& Add(SceneObject& target);  // returns the existing one if there is one

    void SetSpeed(float speed) { _speed = speed; }  // how long a fade takes, in seconds
    // If a second fade begins before the first has ended, the newer delegate is called twice: when the first would have
    // ended, and when the second ends.
    void FadeIn(FadeDelegate del) { Fade(faint, full, std::move(del)); }
    void FadeOut(FadeDelegate del) { Fade(full, faint, std::move(del)); }

    void Created() override;
    void Update() override;

protected:
    virtual void Show(float alpha);  // `alpha` ranges from 1 to 255

private:
    static constexpr float faint = 1, full = 255;

    void Fade(float start, float end, FadeDelegate del);
    void EndFade();

    FadeDelegate _fadeDelegate;
    Ref<FadeColorView> _characterRes;
    float _start = full, _end = full;
    float _time = 0;  // progress from 0 to 1
    float _speed = 0.2f;
    bool _isFading = false;
};
