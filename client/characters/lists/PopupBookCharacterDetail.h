#pragma once

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

class CompCharacterInfo;
struct Character;

// Shows what a character can become. If the player owns the character, opening this window enters it in the book.
class PopupBookCharacterDetail : public PopupBase {
public:
    void InitPopup(int characterId);
    void Message(UIButton& button) override;

private:
    void RequestReward() const;
    void SetMaxLevel(bool isMax);
    void SetMaxUpgrade(bool isMax);
    void UpdateState();

    Shared<Character> _character;  // made for this window, not one of the player's
    int _maxLevel = 1, _maxGrade = 1, _maxEnchant = 0;
    Ref<CompCharacterInfo> _info;
};
