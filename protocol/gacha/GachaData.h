#pragma once

#include "base/Fields.h"
#include "tables/server/DesignGachaData.h"

// An entry of a pool, as the server sends it.
struct GachaData : DesignGachaEntry {
    GachaData Copy() const;  // a copy without pick-up and bonus data

    FIELDS(_idx, _groupId, _characterId, _characterSeed, _type, _count, _effectGrade, _pickUp, _bonusRewardGivePoint,
           _bonusRewardSeed)
};
