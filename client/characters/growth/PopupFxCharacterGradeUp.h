#pragma once

#include "client/frame/windows/PopupBase.h"

struct Character;

// Announces that a character has gained a star.
class PopupFxCharacterGradeUp : public PopupBase {
public:
    void InitPopup(const Character& character);
    void Message(UIButton& button) override;
};
