#pragma once

#include "client/player/belongings/Inven.h"
#include "protocol/owned/Item.h"
#include "tables/shop/DesignItem.h"

// The player's items without the currencies.
class ItemInven : public Inven<Item> {
public:
    std::vector<Shared<Item>> GetItemList(DesignItemData::UseFunctionType functionType) const;

    // Stones that summon a character, once there are enough of them.
    int IsNewSummonItemId() const;  // for a character that the player doesn't have; 0 when there is none
    bool IsNewSummon(int designId) const;
};
