// Rows and rewards make what a player can own.

#include "protocol/ItemMoney.h"
#include "tables/DesignItem.h"

Shared<Item> DesignItemData::MakeItem() const {
    Shared<Item> item;
    if (_type == Type::Currency) item = MakeShared<ItemMoney>();
    if (_type == Type::Normal) item = MakeShared<Item>();
    if (item) item->_designId = _id;
    return item;
}

Shared<Item> ItemReward::GetItem() const {
    auto row = GetDesignItem();
    auto item = row ? row->MakeItem() : nullptr;
    if (!item) return MakeShared<Item>();
    item->_count = _count;
    return item;
}
