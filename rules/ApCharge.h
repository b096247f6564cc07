#pragma once

#include "base/time/DateTime.h"

struct DesignItemData;

// The state of a currency that recharges over time.
struct ApState {
    int64_t ap = 0, apMax = 0;
    int64_t apPeriod = 0;  // in seconds
    DateTime apTime;       // time of the last recharge
    TimeSpan apTimeSpan;   // time until the next recharge
};

// Recharges the currency up to now, by the rule of the item. Amounts above the maximum are kept.
void UpdateItemTime(const DesignItemData& item, ApState& state);
