#pragma once

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

struct Character;

// Shows one character from the party window, and lets the player choose a place in the party for it.
class PopupPartyCharacterInfo : public PopupBase {
public:
    void InitPopup(Shared<Character> character);
    void Message(UIButton& button) override;

private:
    void ChoosePlace();

    Shared<Character> _character;
};
