#pragma once

#include <cstdint>
#include <vector>

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "tables/reading/Row.h"

struct DesignInstantShopCategoryData;
struct DesignShopData;

// A product that is offered to one player for some minutes after a trigger, such as reaching a level.
struct InstantShop {
    int _designShopId = 0;
    DateTime _startTime = {};
    int _remainMinute = 0;

    FIELDS(_designShopId, _startTime, _remainMinute)

    DateTime _endTime() const { return _startTime.AddMinutes(_remainMinute); }
    bool IsActive(DateTime curTime) const { return _startTime < curTime && curTime < _endTime(); }
    Row<DesignShopData> GetDesignShop() const;

    // Creates the offers of these rows, with each product only once.
    static std::vector<InstantShop> CreateInstantShop(const std::vector<Row<DesignInstantShopCategoryData>>& rows,
                                                      DateTime startTime);
    // Create the offers that start now because of a first clear or a level-up.
    static std::vector<InstantShop> CreateInstantShop_FirstClear(int worldId, int stage);
    static std::vector<InstantShop> CreateInstantShop_LevelUp(int64_t afterExp, int64_t beforeExp);
};
