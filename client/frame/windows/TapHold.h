#pragma once

#include "engine/objects/Component.h"

// An invisible cover over what has just come into view. It takes the taps of a player who has not seen yet what they
// would close or pay for. Each of them prolongs it, up to a limit, for whoever taps on has not looked up.
class TapHold : public Component {
public:
    // In seconds.
    static constexpr float restOfThumb = 0.4f;
    static constexpr float betweenTaps = 0.25f;  // of three a second, which are meant
    static constexpr float longest = 2;          // while the thumb goes on

    // The whole newcomer, when it comes unasked.
    static void Cover(SceneObject& newcomer, int depth, float time, float longest = TapHold::longest);
    // The place that was just tapped: the second tap of a double one is not for what lies there now.
    static void CoverFinger(int depth, float rest = restOfThumb, float time = restOfThumb);

    void Fields(FieldReader& fields) override;
    void Update() override;
    void OnPress(bool isPressed) override;

private:
    static TapHold& Make(SceneObject& parent, int depth, float size);

    float _time = 0.6f, _longest = longest;
    float _rest = restOfThumb;  // by which a tap prolongs it
    float _age = 0;
};
