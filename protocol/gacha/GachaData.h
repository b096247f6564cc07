#pragma once

#include "base/Fields.h"
#include "tables/server/DesignGachaData.h"

// An entry of a pool, as it travels.
struct GachaData : DesignGachaEntry {
    GachaData Copy() const;  // without what belongs to the bonus

    FIELDS(_idx, _groupId, _characterId, _characterSeed, _type, _count, _effectGrade, _pickUp, _bonusRewardGivePoint,
           _bonusRewardSeed)
};
