#pragma once

#include "rules/EventBuffManager.h"

struct DesignItemData;

// What so many of one item are sold for, in the item that its row names.
struct SaleLine {
    int64_t value = 0;  // at least 1
    int64_t bonus = 0;  // the part of it that a hot time adds

    static SaleLine Of(const DesignItemData& item, int64_t count, const EventBuffManager::Groups& hotTimes);
};
