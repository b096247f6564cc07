#pragma once

#include <optional>
#include <vector>

#include "protocol/missions/SpecialMissionData.h"
#include "protocol/owned/Item.h"
#include "protocol/owned/ItemMoney.h"
#include "protocol/owned/Storage.h"
#include "protocol/progress/ShopRecord.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/IAPData.h"
#include "protocol/requests/ReqParam.h"
#include "tables/shop/DesignShop.h"

// The shop.

struct BuyItemReq : ReqParam {
    DesignShopData::BuyType _buyType = DesignShopData::BuyType::IAP;
    std::optional<IAPData> _iap;
    bool _isRestore = false;  // the store reported the purchase by itself; only the receipt identifies the product
    int _shopId = 0;
    int _buyCount = 0;
    bool _IsInstant = false;  // bought in the window of personal offers, or a pass paid for with an item

    MORE_FIELDS(ReqParam, _buyType, _iap, _isRestore, _shopId, _buyCount, _IsInstant)
};

struct BuyItemAck : AckParam {
    NESTED_ENUM(eIAPError, failed, succeed, duplicated);

    eIAPError _error = eIAPError::failed;
    int _shopId = 0;
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;
    std::vector<ShopRecord> _recordList;
    std::vector<ShopMonthly> _monthlyList;
    std::vector<Storage> _recvStorageList;  // mails with the purchased items, which the client claims at once
    SpecialMissionGroupData _specialMissionGroup;

    MORE_FIELDS(AckParam, _error, _shopId, _items, _itemMoneys, _recordList, _monthlyList, _recvStorageList,
                _specialMissionGroup)
};

struct GetShopRecordReq : ReqParam {};

struct GetShopRecordAck : AckParam {
    std::vector<ShopRecord> _list;

    MORE_FIELDS(AckParam, _list)
};

struct GetShopMonthlyReq : ReqParam {};

struct GetShopMonthlyAck : AckParam {
    bool _isReward = false;  // a day's items have just been sent by mail
    std::vector<ShopMonthly> _list;

    MORE_FIELDS(AckParam, _isReward, _list)
};
