#pragma once

#include "client/player/belongings/Inven.h"
#include "protocol/owned/Item.h"
#include "tables/shop/DesignItem.h"

// The player's items without the currencies.
class ItemInven : public Inven<Item> {
public:
    std::vector<Shared<Item>> GetItemList(DesignItemData::UseFunctionType functionType) const;

    // Returns a summon stone of which the player has enough to summon a character that they don't have, or 0.
    int IsNewSummonItemId() const;
    bool IsNewSummon(int designId) const;  // whether the player has enough of this summon stone
};
