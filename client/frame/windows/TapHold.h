#pragma once

#include "engine/objects/Component.h"

// An invisible cover over something that has just appeared. It blocks the taps of players who haven't yet seen what
// they would close or pay for. Each tap extends the cover, up to a limit, because a player who keeps tapping hasn't
// looked yet.
class TapHold : public Component {
public:
    // Times in seconds.
    static constexpr float restOfThumb = 0.4f;
    static constexpr float betweenTaps = 0.25f;  // short enough for deliberate taps, three a second
    static constexpr float longest = 2;          // upper limit while the player keeps tapping

    // Covers the whole of `newcomer`, for something that appears unasked.
    static void Cover(SceneObject& newcomer, int depth, float time, float longest = TapHold::longest);
    // Covers the place of the last tap, so that the second tap of a double tap doesn't hit what lies there now.
    static void CoverFinger(int depth, float rest = restOfThumb, float time = restOfThumb);

    void Fields(FieldReader& fields) override;
    void Update() override;
    void OnPress(bool isPressed) override;

private:
    static TapHold& Make(SceneObject& parent, int depth, float size);

    float _time = 0.6f, _longest = longest;
    float _rest = restOfThumb;  // time by which a tap extends the cover
    float _age = 0;
};
