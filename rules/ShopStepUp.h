#pragma once

#include "tables/reading/Row.h"

struct DesignShopData;

// Products that are sold one after another. Steps count from 1; step 0 is the one that the player has reached, which
// stays the last one when he has bought them all. None for a product outside such a row.
class ShopStepUp {
public:
    static Row<DesignShopData> GetCurrentStepData(int shopId) { return GetStepData(shopId, 0); }
    static Row<DesignShopData> GetStepData(int shopId, int step);
    static Row<DesignShopData> GetStepGroupData(int stepGroupId, int step);
};
