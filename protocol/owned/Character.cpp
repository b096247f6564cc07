#include "protocol/owned/Character.h"

#include "tables/TableManager.h"
#include "tables/battle/DesignSkill.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignCharacterMagic.h"
#include "tables/characters/DesignSkin.h"

namespace {

template <class Table, class... Keys>
Row<typename Table::Data> Find(Keys... keys) {
    return TableManager::Get<Table>().GetData(keys...);
}

// Returns the rows with these ids, leaving out ids without a row.
template <class Table>
std::vector<Row<typename Table::Data>> FindAll(const std::vector<int>& ids) {
    std::vector<Row<typename Table::Data>> rows;
    for (int id : ids)
        if (auto row = Find<Table>(id)) rows.push_back(row);
    return rows;
}

using Target = DesignCharacterEnchantData::ContentsFunctionTarget;

// Returns all modifiers that enchanting has granted so far, including those of slots already filled for the next step.
Character::Functions EnchantFunctions(const Character& character, Target target) {
    Character::Functions functions;
    auto add = [&](int forWhom, int designId, int condition, float value) {
        if (forWhom == static_cast<int>(target)) functions.push_back({designId, condition, value});
    };
    const int type = character.GetDesignCharacter()->_enchantType;
    // Loops over the existing steps instead of the levels, because a server could send any level.
    for (auto& row : TableManager::Get<DesignCharacterEnchant>().GetTypeList(type)) {
        if (row->_enchantLevel < 1 || row->_enchantLevel - 1 > character._enchantLevel) continue;

        const bool isReached = row->_enchantLevel <= character._enchantLevel;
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
    return functions;
}

}  // namespace

std::string Character::GetName() const {
    return std::string(TableManager::String(GetDesignCharacter()->_name));
}

Row<DesignCharacterData> Character::GetDesignCharacter() const {
    return Find<DesignCharacter>(_designId);
}

Row<DesignCharacterAttributeData> Character::GetDesignCharacterAttribute() const {
    return Find<DesignCharacterAttribute>(GetDesignCharacter()->_attribute);
}

Row<DesignCharacterNationData> Character::GetDesignCharacterNation() const {
    return Find<DesignCharacterNation>(GetDesignCharacter()->_nation);
}

Row<DesignCharacterFameData> Character::GetDesignCharacterFame() const {
    return Find<DesignCharacterFame>(GetDesignCharacter()->_fame);
}

Row<DesignCharacterTypeData> Character::GetDesignCharacterType() const {
    return Find<DesignCharacterType>(GetDesignCharacter()->_type);
}

Row<DesignCharacterAttackTypeData> Character::GetDesignCharacterAttackType() const {
    return Find<DesignCharacterAttackType>(GetDesignCharacter()->_attackType);
}

Row<DesignCharacterGroundTypeData> Character::GetDesignCharacterGroundType() const {
    return Find<DesignCharacterGroundType>(GetDesignCharacter()->_groundType);
}

Row<DesignCharacterLevelData> Character::GetDesignCharacterLevel() const {
    return Find<DesignCharacterLevel>(GetDesignCharacter()->_levelUpType, _grade, _level);
}

Row<DesignCharacterUpgradeData> Character::GetDesignCharacterUpgrade() const {
    return Find<DesignCharacterUpgrade>(GetDesignCharacter()->_upgradeType, _grade);
}

Row<DesignCharacterGradeData> Character::GetDesignCharacterGrade() const {
    return Find<DesignCharacterGrade>(_grade);
}

Row<DesignCharacterEnchantData> Character::GetDesignCharacterEnchant() const {
    return Find<DesignCharacterEnchant>(GetDesignCharacter()->_enchantType, _enchantLevel);
}

Row<DesignCharacterEnchantData> Character::GetDesignCharacterEnchantNext() const {
    return Find<DesignCharacterEnchant>(GetDesignCharacter()->_enchantType, _enchantLevel + 1);
}

Row<DesignSkinData> Character::GetDesignSkin() const {
    return Find<DesignSkin>(_skinId);
}

std::vector<Row<DesignCharacterFeatureData>> Character::GetDesignCharacterFeature() const {
    return FindAll<DesignCharacterFeature>(GetDesignCharacter()->_feature);
}

Row<DesignSkillData> Character::GetSkill(int index) const {
    return Find<DesignSkill>(GetDesignCharacter()->_skill.at(index));
}

std::vector<Row<DesignSkillData>> Character::GetSkillList() const {
    auto ids = GetDesignCharacter()->_skill;
    ids.insert(ids.end(), _addSkills.begin(), _addSkills.end());
    return FindAll<DesignSkill>(ids);
}

std::vector<Row<DesignCharacterMagicData>> Character::GetMagicList() const {
    return FindAll<DesignCharacterMagic>(_magicList);
}

Shared<Character> Character::Copy() const {
    auto copy = MakeShared<Character>(*this);
    copy->_isUser = true;
    copy->_isBook = false;
    copy->ResetContentsFunctionList();
    return copy;
}

void Character::SetMagicList(std::vector<int> list) {
    _magicList = std::move(list);
    ResetContentsFunctionList();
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

Character::Functions Character::GetOwnEnchantContentsFunctionList() const {
    return EnchantFunctions(*this, Target::My);
}

Character::Functions Character::GetEnchantContentsFunctionList() const {
    return EnchantFunctions(*this, Target::All);
}
