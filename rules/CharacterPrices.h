#pragma once

#include <optional>
#include <vector>

#include "base/OrderedMap.h"
#include "rules/EventBuffManager.h"

struct DesignCharacterEnchantData;
struct DesignCharacterLevelData;
struct DesignCharacterUpgradeData;
struct DesignSkinData;

// The prices for improving a character.
namespace CharacterPrices {

using Cost = OrderedMap<int, int64_t>;

constexpr int magicPositions = 6;  // number of places on a character's magic board

struct LevelPrice {
    int itemId = 0;
    int64_t base = 0;      // including the factor of the character's grade
    int64_t discount = 0;  // reduction by hot times

    int64_t Count() const { return std::max<int64_t>(1, base - discount); }
};

// NextLevel returns null at the highest level of the character's grade, NextGrade at the highest grade.
Row<DesignCharacterLevelData> NextLevel(const Character& character);
Row<DesignCharacterUpgradeData> NextGrade(const Character& character);
bool IsAtMaxLevel(const Character& character);  // whether the character has the highest level of its grade
bool HasAllStarsAndEquipment(const Character& character);

// LevelUpItems returns every item that the next level lists. Only the first one is charged; LevelUp returns that one.
std::vector<LevelPrice> LevelUpItems(const Character& character, const EventBuffManager::Groups& groups);
std::optional<LevelPrice> LevelUp(const Character& character, const EventBuffManager::Groups& groups);

// One slot of an enchanting step.
struct Slot {
    int material = 0;
    int substitute = 0;  // item that makes up for a shortage of the material; 0 for none
    int need = 0;
};

// Return nullopt if the tables have no such entry. Slots are numbered from 1.
std::optional<Slot> EnchantSlot(const DesignCharacterEnchantData& step, int slot);
std::optional<Cost> SkinLevel(const DesignSkinData& skin, int level);
std::optional<Cost> MagicDraw(const Character& character, int lockCount);

}  // namespace CharacterPrices
