#pragma once

#include <optional>
#include <vector>

#include "base/OrderedMap.h"
#include "rules/EventBuffManager.h"

struct DesignCharacterLevelData;
struct DesignCharacterUpgradeData;

// What it costs to raise a character.
namespace CharacterPrices {

using Cost = OrderedMap<int, int64_t>;

struct LevelPrice {
    int itemId = 0;
    int64_t base = 0;      // with the factor of the character's grade
    int64_t discount = 0;  // of the hot times

    int64_t Count() const { return discount > 0 ? std::max<int64_t>(1, base - discount) : base; }
};

// None at the top of its grade, or of all grades.
Row<DesignCharacterLevelData> NextLevel(const Character& character);
Row<DesignCharacterUpgradeData> NextGrade(const Character& character);
bool IsAtMaxLevel(const Character& character);  // of its grade

// Every item that the next level names, and the one that is charged: the first.
std::vector<LevelPrice> LevelUpItems(const Character& character, const EventBuffManager::Groups& groups);
std::optional<LevelPrice> LevelUp(const Character& character, const EventBuffManager::Groups& groups);

// From the two lists of a row.
template <class Count>
Cost CostOf(const std::vector<int>& itemIds, const std::vector<Count>& counts) {
    Cost cost;
    for (size_t i = 0; i < std::min(itemIds.size(), counts.size()); ++i) cost[itemIds[i]] += counts[i];
    return cost;
}

}  // namespace CharacterPrices
