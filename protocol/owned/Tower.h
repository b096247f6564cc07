#pragma once

#include <cstdint>

#include "base/Fields.h"
#include "tables/battle/DesignTower.h"

// The tower at the player's end of every battle.
struct Tower {
    int64_t _idx = 0;
    int _type = 0;
    int _level = 0;

    FIELDS(_idx, _type, _level)

    Row<DesignTowerData> GetDesignTower() const;
    Row<DesignTowerData> GetDesignTowerNextLevel() const;  // null at the highest level
};
