#pragma once

#include <cstdint>

#include "base/Fields.h"

// An upgrade that the player owns, or is about to buy.
struct UpgradeData {
    int64_t _idx = 0;  // 0 before it is owned
    int _designId = 0;
    int _level = 0;

    FIELDS(_idx, _designId, _level)
};
