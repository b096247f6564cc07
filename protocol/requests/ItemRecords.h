#pragma once

#include <cstdint>
#include <vector>

#include "protocol/owned/Character.h"
#include "protocol/owned/ItemMoney.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"

struct SellItemReq : ReqParam {
    std::vector<int> _itemIds;
    std::vector<int64_t> _itemCounts;  // amount of each item

    MORE_FIELDS(ReqParam, _itemIds, _itemCounts)
};

// All four lists contain new totals: the first two after removing the sold items, the others after adding the payment.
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
