#include "protocol/gacha/GachaData.h"

GachaData GachaData::Copy() const {
    GachaData copy = *this;
    copy._pickUp = false;
    copy._bonusRewardGivePoint = copy._bonusRewardSeed = {};
    return copy;
}
