#pragma once

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

class CharacterList;
struct Character;

// Shows all of the player's characters. Tapping a card opens the character's details.
class PopupCharacter : public PopupBase {
public:
    void InitPopup(int64_t targetIdx = 0);  // the list starts with this character
    void RefreshList();

    void Message(UIButton& button) override;
    void UpdateCharacter() override;
    void UpdateEventBuff() override { UpdateCharacter(); }
    void PopupCloseCall() override;

private:
    void SelectItem(UIButton* button, Shared<Character> character);
    void ShowParty();

    Ref<CharacterList> _characterList;
};
