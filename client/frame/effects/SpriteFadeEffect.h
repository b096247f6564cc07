#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class FadeColorView;

// Fades the figure below its object in or out.
class SpriteFadeEffect : public Component {
public:
    using FadeDelegate = Callback<void()>;

    static SpriteFadeEffect& Add(SceneObject& target);  // or the one that the object has

    void SetSpeed(float speed) { _speed = speed; }  // in seconds
    // A fade that is started again before its end still ends at both times, and calls the last delegate at each.
    void FadeIn(FadeDelegate del) { Fade(faint, full, std::move(del)); }
    void FadeOut(FadeDelegate del) { Fade(full, faint, std::move(del)); }

    void Created() override;
    void Update() override;

protected:
    virtual void Show(float alpha);  // 1 to 255

private:
    static constexpr float faint = 1, full = 255;

    void Fade(float start, float end, FadeDelegate del);
    void EndFade();

    FadeDelegate _fadeDelegate;
    Ref<FadeColorView> _characterRes;
    float _start = full, _end = full;
    float _time = 0;  // from 0 to 1
    float _speed = 0.2f;
    bool _isFading = false;
};
