#pragma once

#include "base/Shared.h"
#include "engine/objects/Component.h"

class SimpleToolTip;
class UIButton;
struct Character;

// The figures of one character, each with what the player's bonuses add, and its features: Common/Piece/StatBlock.
class CompCharacterInfo : public Component {
public:
    void Init();  // once, after the popup has taken its buttons
    void Show(bool isShow);
    void UpdateInfo(Shared<Character> character);

private:
    void UpdateFeatures();
    void ShowDetailToolTip(UIButton& button);

    Shared<Character> _character;
    Ref<SimpleToolTip> _toolTip;
};
