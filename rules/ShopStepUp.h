#pragma once

#include "tables/reading/Row.h"

struct DesignShopData;

// Products that are sold one after another. Steps are numbered from 1. Step 0 means the player's current step, which
// stays at the last one once all are bought. Returns null for a product outside such a series.
class ShopStepUp {
public:
    static Row<DesignShopData> GetCurrentStepData(int shopId) { return GetStepData(shopId, 0); }
    static Row<DesignShopData> GetStepData(int shopId, int step);
    static Row<DesignShopData> GetStepGroupData(int stepGroupId, int step);
};
