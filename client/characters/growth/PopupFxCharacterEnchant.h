#pragma once

#include "client/frame/windows/PopupBase.h"

struct Character;

// Announces that a character has reached a new enchantment level. Closes by itself.
class PopupFxCharacterEnchant : public PopupBase {
public:
    void InitPopup(const Character& character);
    void Message(UIButton&) override {}
};
