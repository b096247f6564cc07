#pragma once

#include <cstdint>
#include <vector>

#include "base/Fields.h"
#include "base/Shared.h"
#include "tables/reading/Row.h"

struct DesignItemData;
struct Item;

// So many of an item: what is given, or what something costs.
struct ItemReward {
    // How a list shows its rewards: not at all, one by one, or one line for each item.
    enum eRewardListType { invisible, each, sum };

    int _itemId = 0;
    int64_t _count = 0;

    FIELDS(_itemId, _count)

    Row<DesignItemData> GetDesignItem() const;

    // An item for a card; an empty one when there is no such item. Defined with the records.
    Shared<Item> GetItem() const;

    // Sorted by item, without those that don't exist.
    static std::vector<ItemReward> GetList(const std::vector<ItemReward>& list, eRewardListType currency,
                                           eRewardListType normal);
    static std::vector<ItemReward> Summed(const std::vector<ItemReward>& list) { return GetList(list, sum, sum); }
};
