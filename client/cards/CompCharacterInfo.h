#pragma once

#include "base/Shared.h"
#include "engine/objects/Component.h"

class SimpleToolTip;
class UIButton;
struct Character;

// Shows the stats of one character, each with the part that comes from bonuses, and the character's features. Belongs
// to the template Common/Piece/StatBlock.
class CompCharacterInfo : public Component {
public:
    void Init();  // call once, after the popup has bound its buttons
    void Show(bool isShow);
    void UpdateInfo(Shared<Character> character);

private:
    void UpdateFeatures();
    void ShowDetailToolTip(UIButton& button);

    Shared<Character> _character;
    Ref<SimpleToolTip> _toolTip;
};
