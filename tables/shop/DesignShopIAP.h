#pragma once

#include "tables/ePlatform.h"
#include "tables/reading/TableBase.h"

struct DesignShopData;

// A product as listed in one of the app stores.
struct DesignShopIAPData {
    enum class eMarketType { none, Google, Apple, OneStore, size };

    int _id = 0;
    eMarketType _type{};
    std::string _configName;
    std::string _productValue;  // the store's own id for the product
    int _tier = 0;
    std::string _krw, _usd, _jpy;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _configName, _productValue, _tier, _krw, _usd, _jpy);
        f("marketType", self._type);
    }

    static eMarketType GetMarket(ePlatform platform);

    Row<DesignShopData> GetShop() const;
};

class DesignShopIAP : public Table<DesignShopIAPData> {
public:
    using Table::GetData;
    Row<Data> GetData(Data::eMarketType market, std::string_view productValue) const;
    Row<Data> GetData(ePlatform platform, std::string_view productValue) const {
        return GetData(Data::GetMarket(platform), productValue);
    }
};

// The reward that a product gives on one day of its duration. The row for day 0 is only shown: it repeats the items
// that the purchase itself gives.
struct DesignShopRewardData {
    int _id = 0;
    int _shopId = 0;
    int _rewardDay = 0;
    int _mailId = 0;
    std::vector<int> _rewardItemType;
    std::vector<int64_t> _rewardItemValue;

    COLUMNS(_id, _shopId, _rewardDay, _mailId, _rewardItemType, _rewardItemValue)
};

class DesignShopReward : public Table<DesignShopRewardData> {
public:
    // Returns the rewards by day, in file order.
    const OrderedMap<int, Row<Data>>& GetShopReward(int shopId) const { return Find(_dicDataFormShopId, shopId); }
    Row<Data> GetShopReward(int shopId, int rewardDay) const { return Find(GetShopReward(shopId), rewardDay); }
    int GetMaxRewardDay(int shopId) const;

protected:
    void CalcRow(Data& row) override { AddUnique(_dicDataFormShopId[row._shopId], row._rewardDay, &row); }

private:
    std::unordered_map<int, OrderedMap<int, Row<Data>>> _dicDataFormShopId;
};
