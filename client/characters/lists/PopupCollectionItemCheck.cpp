#include "client/characters/lists/PopupCollectionItemCheck.h"

#include "client/cards/ItemCharacterCard.h"
#include "client/characters/PopupCharacter.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/GlobalMenu.h"
#include "client/player/Global.h"
#include "tables/characters/DesignCharacter.h"

void PopupCollectionItemCheck::InitPopup(Shared<Character> character) {
    _character = std::move(character);
    auto own = Global::Instance()._inventory._char.FindCharacter(_character->_designId);
    SceneObject& form = Object().Child("TopInfo");
    Fill::Text(form, "Name", _character->GetName());
    ItemCharacterCard::Add(form.Child("NeedItemIconPosition"), _character).SetCollectionInfo(false);
    ItemCharacterCard::Add(form.Child("MyItemIconPosition"),
                           own ? own : _character->GetDesignCharacter()->GetCharacter())
        .SetCollectionInfo(true);
    Fill::Face(Object().Child("CharacterBtn"), bool(own));
}

void PopupCollectionItemCheck::Message(UIButton& button) {
    auto& popups = PopupManager::Instance();
    if (button.Name() == "Close") return popups.Close(Object());
    auto own = Global::Instance()._inventory._char.FindCharacter(_character->_designId);
    if (button.Object().Parent()->Name() != "CharacterBtn" || !own) return;
    popups.Close(Object());
    popups.Show<PopupCharacter>()->InitPopup(own->_idx);
    GlobalMenu::Instance().UpdateMenuSelect();
}
