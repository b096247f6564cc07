#include "rules/CharacterPrices.h"

#include "protocol/owned/Character.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignCharacterMagic.h"
#include "tables/characters/DesignSkin.h"

namespace CharacterPrices {

namespace {

std::optional<Cost> CostOf(auto row) {
    if (!row) return std::nullopt;
    Cost cost;
    for (size_t i = 0; i < std::min(row->_needItemType.size(), row->_needItemValue.size()); ++i)
        cost[row->_needItemType[i]] += row->_needItemValue[i];
    return cost;
}

}  // namespace

Row<DesignCharacterLevelData> NextLevel(const Character& character) {
    return TableManager::Get<DesignCharacterLevel>().GetData(character.GetDesignCharacter()->_levelUpType,
                                                             character._grade, character._level + 1);
}

Row<DesignCharacterUpgradeData> NextGrade(const Character& character) {
    return TableManager::Get<DesignCharacterUpgrade>().GetData(character.GetDesignCharacter()->_upgradeType,
                                                               character._grade + 1);
}

bool IsAtMaxLevel(const Character& character) {
    return character._level >= character.GetDesignCharacterUpgrade()->_maxLevel;
}

bool HasAllStarsAndEquipment(const Character& character) {
    return !NextGrade(character) && !character.GetDesignCharacterEnchantNext();
}

std::vector<LevelPrice> LevelUpItems(const Character& character, const EventBuffManager::Groups& groups) {
    std::vector<LevelPrice> prices;
    auto next = NextLevel(character);
    if (!next) return prices;
    const float factor = character.GetDesignCharacterGrade()->_levelUpPriceValue;
    for (auto& [itemId, count] : next->_needItem) {
        const auto base = static_cast<int64_t>(factor * static_cast<float>(count));
        const EventBuffUserValue asked{
            ._characterId = character._designId, ._characterLevel = next->_level, ._itemId = itemId};
        prices.push_back(
            {itemId, base,
             EventBuffManager::GetValue(groups, base, EventBuff::type::character_levelUp_price_down, asked)});
    }
    return prices;
}

std::optional<LevelPrice> LevelUp(const Character& character, const EventBuffManager::Groups& groups) {
    auto prices = LevelUpItems(character, groups);
    return prices.empty() ? std::nullopt : std::optional(prices.front());
}

std::optional<Slot> EnchantSlot(const DesignCharacterEnchantData& step, int slot) {
    if (slot < 1 || slot > DesignCharacterEnchant::_equipSlot || slot > std::ssize(step._needItemType))
        return std::nullopt;
    const size_t at = slot - 1;
    return Slot{step._needItemType[at], at < step._needItemType2.size() ? step._needItemType2[at] : 0,
                step._needItemValue.at(at)};
}

std::optional<Cost> SkinLevel(const DesignSkinData& skin, int level) {
    return CostOf(TableManager::Get<DesignSkinLevelup>().GetLevelData(skin._levelupType, level));
}

std::optional<Cost> MagicDraw(const Character& character, int lockCount) {
    return CostOf(TableManager::Get<DesignCharacterMagicPrice>().GetMagicTypeData(
        character.GetDesignCharacter()->_magicType, lockCount));
}

}  // namespace CharacterPrices
