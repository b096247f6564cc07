#include "client/player/Global.h"
#include "protocol/owned/Character.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignCharacterMagic.h"
#include "tables/characters/DesignSkin.h"

namespace {

using Functions = Character::Functions;

void AddSkinFunctions(const Character& character, Functions& functions) {
    auto row = character.GetDesignSkin();
    if (!row) return;
    auto skin = Global::Instance()._skinManager.GetSkin(character._designId, character._skinId);
    auto level = TableManager::Get<DesignSkinLevelup>().GetLevelData(row->_levelupType, skin ? skin->level : 0);
    const float plusStat = level ? static_cast<float>(level->_plusStat) : 0;
    for (auto& function : row->_contentsFunctionData)
        functions.push_back(
            {function._designId, function._condition, function._value + function._valuePlus * plusStat});
}

void AddMagicFunctions(const std::vector<int>& magicIds, Functions& functions) {
    for (int id : magicIds)
        if (auto row = TableManager::Get<DesignCharacterMagic>().GetData(id))
            functions.push_back(row->_contentsFunctionData);
}

}  // namespace

const Functions& Character::GetContentsFunctionList() const {
    if (_isInitBaseContentsFunction) return _baseContentsFunction;

    Functions functions = GetDesignCharacter()->_contentsFunctionData;
    std::ranges::copy(GetOwnEnchantContentsFunctionList(), std::back_inserter(functions));
    AddSkinFunctions(*this, functions);
    // An enemy of the same kind has its own talents, not those that the player has drawn.
    AddMagicFunctions(_isUser ? Global::Instance()._characterMagicManager.GetMagicIdList(_designId) : _magicList,
                      functions);
    _baseContentsFunction = std::move(functions);
    _isInitBaseContentsFunction = true;
    return _baseContentsFunction;
}

bool Character::IsEnchantAlarm() const {
    auto next = GetDesignCharacterEnchantNext();
    if (!next || IsEnchant()) return static_cast<bool>(next);
    int slot = 0;
    return std::ranges::any_of(next->_needItemList, [&](auto& item) {
        return !IsEquip(++slot) && Global::Instance()._inventory.GetCount(item._itemId) >= item._count;
    });
}
