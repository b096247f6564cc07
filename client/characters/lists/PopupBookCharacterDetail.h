#pragma once

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

class CompCharacterInfo;
struct Character;

// A character as it can become. Opening it for one of the player's own enters that in the book.
class PopupBookCharacterDetail : public PopupBase {
public:
    void InitPopup(int characterId);
    void Message(UIButton& button) override;

private:
    void RequestReward() const;
    void SetMaxLevel(bool isMax);
    void SetMaxUpgrade(bool isMax);
    void UpdateState();

    Shared<Character> _character;  // nobody's
    int _maxLevel = 1, _maxGrade = 1, _maxEnchant = 0;
    Ref<CompCharacterInfo> _info;
};
