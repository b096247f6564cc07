#pragma once

#include "client/characters/lists/CharacterGrid.h"

// Lists every character of the book. Those that the player lacks are dimmed, and those whose reward can still be
// claimed are marked with a gift.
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
