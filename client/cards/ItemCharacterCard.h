#pragma once

#include "client/cards/BaseCard.h"
#include "protocol/owned/Character.h"

// The card of a character in the size of an item card, 96 x 96, with the background of the character's summon stone.
class ItemCharacterCard : public BaseCard {
public:
    static constexpr int _imteIdLinkValue = 200000;  // a character's id plus this is the id of its summon stone

    static ItemCharacterCard& Add(SceneObject& parent, Shared<Character> data);
    static ItemCharacterCard& Add(SceneObject& parent, int charcterId);

    void UpdateInfo() override;
    Shared<Character> GetCharacter() const { return std::dynamic_pointer_cast<Character>(_data); }
    Row<DesignCharacterData> GetDesignCharacter() const { return _designCharacter; }

    void ShowGrade();
    // For collections: the card's character has the required grade. The card stays dimmed until the player's own
    // character has reached that grade, too.
    void SetCollectionInfo(bool isNoHave);
    void BoxColliderNormalize();

protected:
    void InitData() override;

private:
    Row<DesignCharacterData> _designCharacter;
};
