#pragma once

#include <cstdint>
#include <vector>

#include "base/Fields.h"
#include "base/Shared.h"
#include "tables/reading/Row.h"

struct DesignItemData;
struct Item;

// An amount of an item, given as a reward or charged as a price.
struct ItemReward {
    // How GetList treats rewards: leaves them out, lists each of them, or adds up equal items.
    enum eRewardListType { invisible, each, sum };

    int _itemId = 0;
    int64_t _count = 0;

    FIELDS(_itemId, _count)

    Row<DesignItemData> GetDesignItem() const;

    // Returns an item to show on a card, or an empty one if the item doesn't exist. Defined in
    // protocol/owned/MakeObjects.cpp.
    Shared<Item> GetItem() const;

    // Returns the rewards sorted by item id, without unknown items. `currency` and `normal` set the treatment of
    // currencies and of all other items.
    static std::vector<ItemReward> GetList(const std::vector<ItemReward>& list, eRewardListType currency,
                                           eRewardListType normal);
    static std::vector<ItemReward> Summed(const std::vector<ItemReward>& list) { return GetList(list, sum, sum); }
};
