#pragma once

#include "client/characters/lists/CharacterGrid.h"

// Every character of the book: dim while the player lacks it, with a gift while its page is still to be claimed.
class BookCharacterList : public CharacterGrid {
public:
    static BookCharacterList& Add(SceneObject& parent, SelectDelegate selectDelegate);

protected:
    void FillCard(CharacterCard& card, Shared<Character> character) override;
    void SelectCard(UIButton& button, CharacterCard& card) override;
    void UpdateCount() override;

private:
    SelectDelegate _selectDelegate;
};
