#pragma once

#include <optional>
#include <vector>

#include "base/OrderedMap.h"
#include "rules/EventBuffManager.h"

struct DesignCharacterEnchantData;
struct DesignCharacterLevelData;
struct DesignCharacterUpgradeData;
struct DesignSkinData;

// What it costs to raise a character.
namespace CharacterPrices {

using Cost = OrderedMap<int, int64_t>;

constexpr int magicPositions = 6;  // on a character's board, from 1 on

struct LevelPrice {
    int itemId = 0;
    int64_t base = 0;      // with the factor of the character's grade
    int64_t discount = 0;  // of the hot times

    int64_t Count() const { return std::max<int64_t>(1, base - discount); }
};

// None at the top of its grade, or of all grades.
Row<DesignCharacterLevelData> NextLevel(const Character& character);
Row<DesignCharacterUpgradeData> NextGrade(const Character& character);
bool IsAtMaxLevel(const Character& character);  // of its grade
bool HasAllStarsAndEquipment(const Character& character);

// Every item that the next level names, and the one that is charged: the first.
std::vector<LevelPrice> LevelUpItems(const Character& character, const EventBuffManager::Groups& groups);
std::optional<LevelPrice> LevelUp(const Character& character, const EventBuffManager::Groups& groups);

// One place of a step of enchanting.
struct Slot {
    int material = 0;
    int substitute = 0;  // makes up for what is lacking of the material; 0: none does
    int need = 0;
};

// Each is none where the tables have no such thing. Slots count from 1.
std::optional<Slot> EnchantSlot(const DesignCharacterEnchantData& step, int slot);
std::optional<Cost> SkinLevel(const DesignSkinData& skin, int level);
std::optional<Cost> MagicDraw(const Character& character, int lockCount);

}  // namespace CharacterPrices
