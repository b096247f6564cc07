#pragma once

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

class CharacterList;
struct Character;

// All of the player's characters; a card leads to its details.
class PopupCharacter : public PopupBase {
public:
    void InitPopup(int64_t targetIdx = 0);  // that one comes first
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
