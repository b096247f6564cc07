#pragma once

#include <cstdint>

#include "base/Fields.h"

// An upgrade that the player owns, or is about to buy.
struct UpgradeData {
    int64_t _idx = 0;  // 0 until the player owns the upgrade
    int _designId = 0;
    int _level = 0;

    FIELDS(_idx, _designId, _level)
};
