#include "tables/shop/DesignShopIAP.h"

#include "tables/TableManager.h"
#include "tables/shop/DesignShop.h"

DesignShopIAPData::eMarketType DesignShopIAPData::GetMarket(ePlatform platform) {
    switch (platform) {
        case ePlatform::aos: return eMarketType::Google;
        case ePlatform::ios:
        case ePlatform::ios_sandbox: return eMarketType::Apple;
        case ePlatform::one_store:
        case ePlatform::one_store_developer: return eMarketType::OneStore;
        default: return eMarketType::none;
    }
}

Row<DesignShopData> DesignShopIAPData::GetShop() const {
    if (_type == eMarketType::none) return nullptr;
    for (auto& shop : TableManager::Get<DesignShop>()._data)
        if (shop->GetIAPId(_type) == _id) return shop;
    return nullptr;
}

Row<DesignShopIAPData> DesignShopIAP::GetData(Data::eMarketType market, std::string_view productValue) const {
    for (auto& row : _data)
        if (row->_type == market && row->_productValue == productValue) return row;
    return nullptr;
}

int DesignShopReward::GetMaxRewardDay(int shopId) const {
    int last = 0;
    for (auto& [day, row] : GetShopReward(shopId)) last = std::max(last, day);
    return last;
}

MAKE_TABLE(DesignShopIAP)
MAKE_TABLE(DesignShopReward)
