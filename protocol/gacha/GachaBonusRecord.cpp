#include "protocol/gacha/GachaBonusRecord.h"

#include <optional>

#include "protocol/gacha/GachaGroup.h"

namespace {

struct Place {
    int cycle, step;
    auto operator<=>(const Place&) const = default;
};

Place PlaceOf(int64_t point, const GachaGroup& group) {
    return {GachaBonusRecord::GetCycle(point, group), GachaBonusRecord::GetStep(point, group)};
}

// Returns the next reward after `place`, up to and including `last`. Some thresholds give rewards only in the first
// cycles; see _bonusRewardCount.
std::optional<Place> NextReward(Place place, Place last, const GachaGroup& group) {
    const auto steps = std::ssize(group._bonusRewardPoint);
    while (steps > 0) {
        place = place.step < steps ? Place{place.cycle, place.step + 1} : Place{place.cycle + 1, 1};
        if (place > last) break;
        const int cycles = group._bonusRewardCount.at(place.step - 1);
        if (cycles < 1 || place.cycle < cycles) return place;
    }
    return std::nullopt;
}

}  // namespace

int GachaBonusRecord::GetCycle(int64_t point, const GachaGroup& gachaGroup) {
    const int length = gachaGroup.getMaxRewardPoint();
    return length == 0 ? 0 : static_cast<int>(point / length);
}

int GachaBonusRecord::GetStep(int64_t point, const GachaGroup& gachaGroup) {
    point -= int64_t{std::max(0, GetCycle(point, gachaGroup))} * gachaGroup.getMaxRewardPoint();
    auto& thresholds = gachaGroup._bonusRewardPoint;
    return static_cast<int>(std::ranges::find_if(thresholds, [=](int at) { return at > point; }) - thresholds.begin());
}

bool GachaBonusRecord::GetBonusGacha(const GachaGroup& gachaGroup) {
    const auto due = NextReward(PlaceOf(_bonusRewardPoint, gachaGroup), PlaceOf(_bonusPoint, gachaGroup), gachaGroup);
    if (!due) return false;
    _bonusStep = due->step;
    _bonusRewardPoint =
        gachaGroup._bonusRewardPoint[due->step - 1] + int64_t{due->cycle} * gachaGroup.getMaxRewardPoint();
    return true;
}

void GachaBonusRecord::AddBonusPoint(int addPoint, const GachaGroup& gachaGroup) {
    _bonusPoint += addPoint;
    ResetBonusCount(gachaGroup);
}

void GachaBonusRecord::ResetBonusCount(const GachaGroup& gachaGroup) {
    const int64_t cycles = gachaGroup._bonusResetCount;
    if (cycles < 1 || !IsEnd(gachaGroup) || _bonusPoint < cycles * gachaGroup.getMaxRewardPoint()) return;
    _bonusPoint = _bonusRewardPoint = 0;
    _bonusStep = 0;
}

bool GachaBonusRecord::IsEnd(const GachaGroup& gachaGroup) const {
    return !NextReward(PlaceOf(_bonusRewardPoint, gachaGroup), {gachaGroup._bonusResetCount, 0}, gachaGroup);
}
