// Member functions of rows and rewards that create items and characters.

#include "protocol/owned/Character.h"
#include "protocol/owned/ItemMoney.h"
#include "tables/TableManager.h"
#include "tables/battle/DesignEnemyPattern.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/shop/DesignItem.h"
#include "tables/stages/DesignStage.h"

Shared<Item> DesignItemData::MakeItem() const {
    Shared<Item> item;
    if (_type == Type::Currency) item = MakeShared<ItemMoney>();
    if (_type == Type::Normal) item = MakeShared<Item>();
    if (item) item->_designId = _id;
    return item;
}

Shared<Item> ItemReward::GetItem() const {
    auto row = GetDesignItem();
    auto item = row ? row->MakeItem() : nullptr;
    if (!item) return MakeShared<Item>();
    item->_count = _count;
    return item;
}

Shared<Character> DesignCharacterData::GetCharacter() const {
    auto character = MakeShared<Character>();
    character->_designId = _id;
    character->_equip.assign(DesignCharacterEnchant::_equipSlot, false);
    return character;
}

Shared<Character> DesignEnemyPatternData::GetCharacter(const DesignStageData& designStage) const {
    auto member = TableManager::Get<DesignCharacterGroup>().GetData(designStage._characterGroup, _characterGroupId);
    if (!member) return nullptr;
    auto character = MakeShared<Character>();
    character->_designId = member->_characterId;
    character->_count = 1;
    character->_level = _characterLevel;
    character->_isUser = false;
    character->_addSkills = _addSkillId;
    character->_addSkills.insert(character->_addSkills.end(), designStage._addSkillId.begin(),
                                 designStage._addSkillId.end());
    return character;
}
