#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "protocol/gacha/GachaGroup.h"

// The chances of an offer, as the window shows them and as the server draws with them.
namespace GachaChances {

// Entries that give the same share a line.
struct Line {
    GachaData::eType _type = {};
    int _id = 0, _count = 0;
    // In thousandths of a percent, cut off; none for a pool without any weight.
    std::optional<int64_t> _chance = {}, _lastChance = {};
};

// By id, those of the last pool alone behind the others.
std::vector<Line> Of(const GachaGroup& group);

// One entry for each pull. Throws when a pool has nothing to give.
std::vector<const GachaData*> Draw(const GachaGroup& group, int64_t pulls);

// What a pull gives instead when it earns the bonus of a threshold.
const GachaData& DrawBonus(const GachaGroup& group, int threshold);

}  // namespace GachaChances
