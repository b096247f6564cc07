#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "protocol/owned/Character.h"
#include "protocol/owned/Item.h"
#include "protocol/owned/ItemMoney.h"
#include "protocol/owned/Storage.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"
#include "tables/reading/ItemReward.h"

// The mailbox.

struct GetStorageReq : ReqParam {
    Storage::eType _type = Storage::eType::NormalStorage;

    MORE_FIELDS(ReqParam, _type)
};

struct GetStorageAck : AckParam {
    std::vector<Storage> _listData;

    MORE_FIELDS(AckParam, _listData)
};

struct RecvStorageReq : ReqParam {
    Storage::eType _type = Storage::eType::NormalStorage;
    std::vector<Storage> _listData;
    std::optional<std::string> _userName;  // the new name, for a voucher that changes it

    MORE_FIELDS(ReqParam, _type, _listData, _userName)
};

struct RecvStorageAck : AckParam {
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;
    std::vector<Shared<Character>> _chars;
    std::vector<ItemReward> _rewardList;  // one entry per mail
    std::string _prevUserName;

    MORE_FIELDS(AckParam, _items, _itemMoneys, _chars, _rewardList, _prevUserName)
};

struct GetLastStorageReq : ReqParam {};

struct GetLastStorageAck : AckParam {
    int64_t _normalStorageLastIdx = 0;
    int64_t _auctionStorageLastIdx = 0;

    MORE_FIELDS(AckParam, _normalStorageLastIdx, _auctionStorageLastIdx)
};
