#pragma once

#include <cstdint>
#include <vector>

#include "protocol/owned/Character.h"
#include "protocol/owned/ItemMoney.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"

struct SellItemReq : ReqParam {
    std::vector<int> _itemIds;
    std::vector<int64_t> _itemCounts;  // of each of them

    MORE_FIELDS(ReqParam, _itemIds, _itemCounts)
};

// All four are totals: the first two after the goods were taken, the others after they were paid for.
struct SellItemAck : AckParam {
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;
    std::vector<Shared<Item>> _addItems;
    std::vector<Shared<ItemMoney>> _addItemMoneys;

    MORE_FIELDS(AckParam, _items, _itemMoneys, _addItems, _addItemMoneys)
};

struct UseItemReq : ReqParam {
    int _itemId = 0;

    MORE_FIELDS(ReqParam, _itemId)
};

struct UseItemAck : AckParam {
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;
    std::vector<Shared<Character>> _chars;

    MORE_FIELDS(AckParam, _items, _itemMoneys, _chars)
};
