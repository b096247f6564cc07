#pragma once

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

struct Character;

// Compares a member of a collection with the player's own character of that kind.
class PopupCollectionItemCheck : public PopupBase {
public:
    void InitPopup(Shared<Character> character);
    void Message(UIButton& button) override;

private:
    Shared<Character> _character;  // at the grade that the collection asks for
};
