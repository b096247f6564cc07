#pragma once

#include "client/frame/windows/PopupBase.h"

struct Character;

// A character has reached a new level of enchantment. It closes by itself.
class PopupFxCharacterEnchant : public PopupBase {
public:
    void InitPopup(const Character& character);
    void Message(UIButton&) override {}
};
