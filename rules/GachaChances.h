#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "protocol/gacha/GachaGroup.h"

// The chances of an offer. The window shows them, and the server uses them to draw.
namespace GachaChances {

// One line for all entries that give the same prize.
struct Line {
    GachaData::eType _type = {};
    int _id = 0, _count = 0;
    // In thousandths of a percent, truncated; nullopt if the pool has no weights.
    std::optional<int64_t> _chance = {}, _lastChance = {};
};

// Returns the lines sorted by id; entries found only in the last pool come last.
std::vector<Line> Of(const GachaGroup& group);

// Draws one entry for each pull. Throws if a pool has nothing to give.
std::vector<const GachaData*> Draw(const GachaGroup& group, int64_t pulls);

// Draws the prize that replaces the normal one when a pull reaches a bonus threshold.
const GachaData& DrawBonus(const GachaGroup& group, int threshold);

}  // namespace GachaChances
