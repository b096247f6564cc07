#pragma once

#include "base/time/DateTime.h"

struct DesignItemData;

// A currency that grows back.
struct ApState {
    int64_t ap = 0, apMax = 0;
    int64_t apPeriod = 0;  // seconds
    DateTime apTime;       // of the last charge
    TimeSpan apTimeSpan;   // until the next one
};

// What has been charged by now, by the rule of the item. The player keeps what is above the maximum.
void UpdateItemTime(const DesignItemData& item, ApState& state);
