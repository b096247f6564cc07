#pragma once

#include <vector>

#include "protocol/owned/ItemMoney.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"
#include "tables/reading/ItemReward.h"

// The book of characters, and collections of them.

struct GetBookCharacterReq : ReqParam {};

struct GetBookCharacterAck : AckParam {
    std::vector<int> _list;  // characters whose reward was claimed

    MORE_FIELDS(AckParam, _list)
};

struct RewardBookCharacterReq : ReqParam {
    bool _isAllGet = false;
    std::vector<int> _characterId;

    MORE_FIELDS(ReqParam, _isAllGet, _characterId)
};

struct RewardBookCharacterAck : AckParam {
    std::vector<int> _characterId;  // characters whose reward was claimed by this request
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;

    MORE_FIELDS(AckParam, _characterId, _items, _itemMoneys)
};

struct GetCollectionReq : ReqParam {};

struct GetCollectionAck : AckParam {
    std::vector<int> _collectionList;  // collections whose reward was claimed

    MORE_FIELDS(AckParam, _collectionList)
};

struct RewardCollectionReq : ReqParam {
    int _collectionId = 0;

    MORE_FIELDS(ReqParam, _collectionId)
};

struct RewardCollectionAck : AckParam {
    int _collectionId = 0;
    std::vector<ItemReward> _rewards;
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;

    MORE_FIELDS(AckParam, _collectionId, _rewards, _items, _itemMoneys)
};
