#pragma once

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

struct Character;

// A look at one character from the party window, with the offer to put it on a place of the player's choice.
class PopupPartyCharacterInfo : public PopupBase {
public:
    void InitPopup(Shared<Character> character);
    void Message(UIButton& button) override;

private:
    void ChoosePlace();

    Shared<Character> _character;
};
