#include "client/characters/lists/BookCharacterList.h"

#include "client/cards/CharacterCard.h"
#include "client/characters/lists/CharacterSort.h"
#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "client/player/Global.h"
#include "tables/characters/DesignCharacter.h"

BookCharacterList& BookCharacterList::Add(SceneObject& parent, SelectDelegate selectDelegate) {
    auto& list = ResManager::GetObject_Inst("Prefab/Object/", "Prefab_BookList", parent).Add<BookCharacterList>();
    list._selectDelegate = std::move(selectDelegate);
    list.InitGrid("Prefab_BookSort").InitBookSort({&list, &BookCharacterList::ChangeSortDelegate});
    return list;
}

void BookCharacterList::UpdateCount() {
    Fill::Text(TopButton(), "ListCount/Count", std::to_string(TableManager::Get<DesignCharacter>().GetBookCount()));
}

void BookCharacterList::FillCard(CharacterCard& card, Shared<Character> character) {
    const Global& global = Global::Instance();
    const int designId = character->_designId;
    const bool isOwned = bool(global._inventory._char.FindCharacter(designId));
    card.SetCard(std::move(character));
    card.SetBookCard();
    card.NotHave(!isOwned);
    card.NewHave(isOwned && !global._gameData.IsBookCharacter(designId));
}

void BookCharacterList::SelectCard(UIButton& button, CharacterCard& card) {
    _selectDelegate(&button, card.GetCharacter());
}
