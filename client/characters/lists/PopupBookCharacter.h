#pragma once

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

class BookCharacterList;
struct Character;

// The book of all characters. Each one that the player owns can be entered in it once, for a reward.
class PopupBookCharacter : public PopupBase {
public:
    void InitPopup();
    void UpdateAllGet();
    void Message(UIButton& button) override;
    void UpdateCharacter() override;

private:
    void SelectItem(UIButton* button, Shared<Character> character);
    void ClaimAll(UIButton& button);

    Ref<BookCharacterList> _bookCharacterList;
    std::vector<int> _allGetList;  // characters that can be entered now
};
