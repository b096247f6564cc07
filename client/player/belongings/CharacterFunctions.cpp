#include "client/player/Global.h"
#include "protocol/owned/Character.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignCharacterMagic.h"
#include "tables/characters/DesignSkin.h"

namespace {

using Functions = Character::Functions;
using Target = DesignCharacterEnchantData::ContentsFunctionTarget;

// All that enchanting has granted so far, with the slots that are filled for the next step.
void AddEnchantFunctions(const Character& character, Target target, Functions& functions) {
    auto add = [&](int forWhom, int designId, int condition, float value) {
        if (forWhom == static_cast<int>(target)) functions.push_back({designId, condition, value});
    };
    const int type = character.GetDesignCharacter()->_enchantType;
    for (int level = 1; level <= character._enchantLevel + 1; ++level) {
        auto row = TableManager::Get<DesignCharacterEnchant>().GetData(type, level);
        if (!row) continue;

        const bool isReached = level <= character._enchantLevel;
        auto& types = row->_needItemContentsFunctionType;
        auto& conditions = row->_needItemContentsFunctionCondition;
        auto& values = row->_needItemContentsFunctionValue;
        auto& targets = row->_needItemContentsFunctionTarget;
        const size_t slots = std::min({types.size(), conditions.size(), values.size(), targets.size()});
        for (size_t i = 0; i < slots; ++i)
            if (isReached || character.IsEquip(static_cast<int>(i) + 1))
                add(targets[i], types[i], conditions[i], values[i]);
        if (isReached)
            add(row->_contentsFunctionTarget, row->_contentsFunctionType, row->_contentsFunctionCondition,
                row->_contentsFunctionValue);
    }
}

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
    AddEnchantFunctions(*this, Target::My, functions);
    AddSkinFunctions(*this, functions);
    // An enemy of the same kind has nothing of what the player drew.
    AddMagicFunctions(_isUser ? Global::Instance()._characterMagicManager.GetMagicIdList(_designId) : _magicList,
                      functions);
    _baseContentsFunction = std::move(functions);
    _isInitBaseContentsFunction = true;
    return _baseContentsFunction;
}

Functions Character::GetEnchantContentsFunctionList() const {
    Functions functions;
    AddEnchantFunctions(*this, Target::All, functions);
    return functions;
}

bool Character::IsEquip(int index) const {
    return index > 0 && index <= static_cast<int>(_equip.size()) && _equip[index - 1];
}

bool Character::IsEnchant() const {
    auto next = GetDesignCharacterEnchantNext();
    if (!next) return false;
    for (int slot = 1; slot <= static_cast<int>(next->_needItemList.size()); ++slot)
        if (!IsEquip(slot)) return false;
    return true;
}

bool Character::IsEnchantAlarm() const {
    auto next = GetDesignCharacterEnchantNext();
    if (!next || IsEnchant()) return static_cast<bool>(next);
    int slot = 0;
    return std::ranges::any_of(next->_needItemList, [&](auto& item) {
        return !IsEquip(++slot) && Global::Instance()._inventory.GetCount(item._itemId) >= item._count;
    });
}
