#pragma once

#include <vector>

#include "base/OrderedMap.h"
#include "protocol/progress/ShopRecord.h"

// What the player has bought, as last reported by the server.
class ShopManager {
public:
    static ShopManager& Instance();

    void Init();

    // Each record or package replaces the previous one of the same product.
    void SetShopRecordList(const std::vector<ShopRecord>& records);
    void SetShopRecord(const ShopRecord& record);
    void SetShopMonthlyList(const std::vector<ShopMonthly>& packages);
    void SetShopMonthly(ShopMonthly package);

    // Return null if the player hasn't bought the product or, for GetRunningMonthly, if the package has ended. Don't
    // keep the pointer, because the next response of the server may replace the record.
    const ShopRecord* GetShopRecord(int shopId) const;
    const ShopMonthly* GetShopMonthly(int shopId) const;
    const ShopMonthly* GetRunningMonthly(int shopId) const;
    std::vector<ShopRecord> GetShopRecordList() const;
    std::vector<ShopMonthly> GetShopMonthlyList() const;

    int GetCount(int shopId) const;  // purchases that count towards the product's limit
    bool IsSoldOut(int shopId) const;
    bool IsNoAds() const;      // rewards don't require watching an advertisement
    bool IsNoAutoAds() const;  // no advertisements between battles

    static int GetOrder(int shopCategoryId, int shopId);  // place in that category, counted from 1; 0 if not listed

    DateTime _ackTime = DateTime::UnixEpoch;  // time of the last WWWGetShopMonthly response

private:
    OrderedMap<int, ShopRecord> _recordList;
    OrderedMap<int, ShopMonthly> _monthlyList;
    DateTime _noAutoAdsEndTime;
};
