#pragma once

#include "engine/objects/Component.h"

// Covers what has come into view unasked, so that nobody taps away, or pays for, what he has not seen yet. Who taps on
// has not looked up: the cover stays until his thumb rests, but not for ever.
class TapHold : public Component {
public:
    static constexpr float longest = 2;  // in seconds, while the thumb goes on

    static void Cover(SceneObject& newcomer, int depth, float time, float longest = TapHold::longest);

    void Fields(FieldReader& fields) override;
    void Update() override;
    void OnPress(bool isPressed) override;

private:
    float _time = 0.6f, _longest = longest;
    float _age = 0;
};
