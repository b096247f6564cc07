#pragma once

#include "client/cards/BaseCard.h"
#include "protocol/owned/Character.h"

// The portrait card of a character or a skin, 140 x 196. The code that adds the card also has to handle its button.
class CharacterCard : public BaseCard {
public:
    static CharacterCard& Add(SceneObject& parent, Shared<Character> data);

    void UpdateInfo() override;
    Shared<Character> GetCharacter() const { return std::dynamic_pointer_cast<Character>(_data); }
    Row<DesignCharacterData> GetDesignCharacter() const { return _designCharacter; }

    // From now on, the card shows a skin, whose id is the _idx of the character passed to SetCard.
    void SetSkinCard() { _isSkinCard = true; }

    void New(bool isNew) { Mark("New", isNew); }
    void Party(bool isParty) { Mark("Party", isParty); }
    void Select(bool select);
    void NotHave(bool isShow) { Mark("NotHave", isShow); }
    void NewHave(bool isShow) { Mark("NewHave", isShow); }
    void SkinHave(bool isHave) { Mark("SkinHave", isHave); }
    void SetBookCard();
    void SetInfoBtn();
    void HideEnchantAlarm() { Mark("Enchant_Alarm", false); }
    void SetSummonResource(bool isSummonInfoSwitch);
    void HotTime();

    // For empty cards
    void Choose(bool isShow);
    void HideEmptyCard(bool isHidden = true);

protected:
    void InitData() override;

private:
    void UpdateCharacterInfo(const Character& character);
    void UpdateSkinInfo();

    Row<DesignCharacterData> _designCharacter;
    bool _isSkinCard = false;
};
