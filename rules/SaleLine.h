#pragma once

#include "rules/EventBuffManager.h"

struct DesignItemData;

// What the player gets for selling an amount of one item, paid in the item given by _sellItemType.
struct SaleLine {
    int64_t value = 0;  // at least 1
    int64_t bonus = 0;  // the part that a hot time adds

    static SaleLine Of(const DesignItemData& item, int64_t count, const EventBuffManager::Groups& hotTimes);
};
