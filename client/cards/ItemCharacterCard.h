#pragma once

#include "client/cards/BaseCard.h"
#include "protocol/owned/Character.h"

// A character at the size of an item, 96 x 96, on the ground of its summon stone.
class ItemCharacterCard : public BaseCard {
public:
    static constexpr int _imteIdLinkValue = 200000;  // from the id of a character to that of its stone

    static ItemCharacterCard& Add(SceneObject& parent, Shared<Character> data);
    static ItemCharacterCard& Add(SceneObject& parent, int charcterId);

    void UpdateInfo() override;
    Shared<Character> GetCharacter() const { return std::dynamic_pointer_cast<Character>(_data); }
    Row<DesignCharacterData> GetDesignCharacter() const { return _designCharacter; }

    void ShowGrade();
    // The card's character has the grade that a collection asks for: it is dim until the player's own has it, too.
    void SetCollectionInfo(bool isNoHave);
    void BoxColliderNormalize();

protected:
    void InitData() override;

private:
    Row<DesignCharacterData> _designCharacter;
};
