#include "client/cards/ItemCharacterCard.h"

#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "client/player/Global.h"
#include "engine/input/BoxCollider.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/DesignSkin.h"

ItemCharacterCard& ItemCharacterCard::Add(SceneObject& parent, Shared<Character> data) {
    auto& card =
        ResManager::GetObject_Inst("Prefab/Card/", "Prefab_ItemCharacterCard", parent).Need<ItemCharacterCard>();
    card.SetCard(std::move(data));
    return card;
}

ItemCharacterCard& ItemCharacterCard::Add(SceneObject& parent, int charcterId) {
    auto character = MakeShared<Character>();
    character->_designId = charcterId;
    return Add(parent, character);
}

void ItemCharacterCard::InitData() {
    _designCharacter = GetState() ? GetCharacter()->GetDesignCharacter() : nullptr;
}

void ItemCharacterCard::UpdateInfo() {
    if (!ShowState()) return;
    Mark("Image", bool(_designCharacter));
    if (!_designCharacter) return Log::Warning(FormatText("a card cannot show the character {0}", _data->_designId));

    // Monsters have no summon stone. DesignItem::GetData would log the missing row, so call the base class.
    auto stone = TableManager::Get<DesignItem>().Table::GetData(_designCharacter->_id + _imteIdLinkValue);
    if (stone && stone->_background.IsActive()) Fill::Sprite(On(), "Background", stone->_background);
    auto skin = GetCharacter()->GetDesignSkin();
    Fill::Sprite(On(), "Image", skin ? skin->_miniSprite : _designCharacter->_miniSprite);
}

void ItemCharacterCard::ShowGrade() {
    auto grade = GetState() ? GetCharacter()->GetDesignCharacterGrade() : nullptr;
    Fill::Show(On(), "Grade", bool(grade));
    if (grade) Fill::Sprite(On(), "Grade/Icon", grade->_sprite);
}

void ItemCharacterCard::SetCollectionInfo(bool isNoHave) {
    ShowGrade();
    if (!GetState()) return;
    auto owned = Global::Instance()._inventory._char.FindCharacter(_data->_designId);
    Mark("Screen", !owned || owned->_grade < _data->_grade);
    Mark("NoHave", !owned && isNoHave);
}

void ItemCharacterCard::BoxColliderNormalize() {
    Object().Need<BoxCollider>().SetCenter({});
}
