#pragma once

#include "engine/objects/Component.h"

// An invisible cover over something that has just appeared. It blocks the taps of players who haven't yet seen what
// they would close or pay for. Each tap extends the cover, up to a limit, because a player who keeps tapping hasn't
// looked yet.
class TapGuard : public Component {
public:
    // Times in seconds.
    static constexpr float afterTap = 0.4f;
    static constexpr float betweenTaps = 0.25f;  // short enough for deliberate taps, three a second
    static constexpr float maxTime = 2;          // while the player keeps tapping

    // Covers the whole of `newcomer`, for something that appears unasked.
    static void Cover(SceneObject& newcomer, int depth, float time, float maxTime = TapGuard::maxTime);
    // Covers the place of the last tap, so that the second tap of a double tap doesn't hit what lies there now.
    static void CoverFinger(int depth, float rest = afterTap, float time = afterTap);

    void Fields(FieldReader& fields) override;
    void Update() override;
    void OnPress(bool isPressed) override;

private:
    static TapGuard& Make(SceneObject& parent, int depth, float size);

    float _time = 0.6f, _maxTime = maxTime;
    float _rest = afterTap;  // time by which a tap extends the cover
    float _age = 0;
};
