#include "rules/GachaChances.h"

#include <tuple>

#include "base/numbers/Random.h"

namespace {

using Pool = std::vector<GachaData>;

bool Gives(const GachaData& entry, const GachaChances::Line& line) {
    return std::tie(entry._type, entry._characterId, entry._count) == std::tie(line._type, line._id, line._count);
}

std::optional<int64_t> ChanceOf(const GachaChances::Line& line, const Pool& pool) {
    int64_t own = 0, all = 0;
    for (auto& entry : pool) {
        all += entry._characterSeed;
        if (Gives(entry, line)) own += entry._characterSeed;
    }
    return all > 0 ? std::optional(own * 100'000 / all) : std::nullopt;
}

const GachaData& DrawFrom(const Pool& pool) {
    std::vector<int> seeds;
    for (auto& entry : pool) seeds.push_back(entry._characterSeed);
    return pool.at(Util::RandomSeed(seeds));
}

}  // namespace

const GachaData& GachaChances::DrawBonus(const GachaGroup& group, int threshold) {
    std::vector<int> seeds;
    for (auto& entry : group._gachaDataList) {
        const auto at = std::ranges::find(entry._bonusRewardGivePoint, threshold) - entry._bonusRewardGivePoint.begin();
        seeds.push_back(at < std::ssize(entry._bonusRewardGivePoint) ? entry._bonusRewardSeed.at(at) : 0);
    }
    return group._gachaDataList.at(Util::RandomSeed(seeds));
}

std::vector<GachaChances::Line> GachaChances::Of(const GachaGroup& group) {
    std::vector<Line> lines;
    for (Pool pool : {group._gachaDataList, group._lastGachaDataList}) {
        std::ranges::stable_sort(pool, {}, &GachaData::_characterId);
        for (auto& entry : pool)
            if (std::ranges::none_of(lines, [&](auto& line) { return Gives(entry, line); }))
                lines.push_back({entry._type, entry._characterId, entry._count});
    }
    for (auto& line : lines) {
        line._chance = ChanceOf(line, group._gachaDataList);
        line._lastChance = ChanceOf(line, group._lastGachaDataList);
    }
    return lines;
}

std::vector<const GachaData*> GachaChances::Draw(const GachaGroup& group, int64_t pulls) {
    std::vector<const GachaData*> drawn;
    for (int64_t pull = 1; pull <= pulls; ++pull) {
        const bool isLast = pull == GachaGroup::maxPulls && !group._lastGachaDataList.empty();
        drawn.push_back(&DrawFrom(isLast ? group._lastGachaDataList : group._gachaDataList));
    }
    return drawn;
}
