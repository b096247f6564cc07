#pragma once

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "tables/reading/ItemReward.h"
#include "tables/reading/Row.h"

struct DesignGoldEventData;

// How often the player has claimed the gold of one event on the day of the last claim.
struct GoldEventHistory {
    int _designId = 0;
    DateTime _lastUpdateTime = {};
    int _cycle = 0;

    FIELDS(_designId, _lastUpdateTime, _cycle)

    int GetCycle() const;  // number of claims today
    Row<DesignGoldEventData> GetDesignData() const;
    bool IsMaxCount() const;            // whether no claim is left today
    ItemReward GetCurrentCost() const;  // price of the next claim; empty if there is none
};
