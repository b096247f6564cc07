#pragma once

#include <vector>

#include "base/OrderedMap.h"
#include "protocol/progress/ShopRecord.h"

// What the player has bought, as the server last said.
class ShopManager {
public:
    static ShopManager& Instance();

    void Init();

    // Each takes the place of the one that its product had.
    void SetShopRecordList(const std::vector<ShopRecord>& records);
    void SetShopRecord(const ShopRecord& record);
    void SetShopMonthlyList(const std::vector<ShopMonthly>& packages);
    void SetShopMonthly(ShopMonthly package);

    // None for what he has not bought. The next answer of the server may replace the record: use it at once.
    const ShopRecord* GetShopRecord(int shopId) const;
    const ShopMonthly* GetShopMonthly(int shopId) const;
    const ShopMonthly* GetRunningMonthly(int shopId) const;
    std::vector<ShopRecord> GetShopRecordList() const;
    std::vector<ShopMonthly> GetShopMonthlyList() const;

    int GetCount(int shopId) const;  // against its limit
    bool IsSoldOut(int shopId) const;
    bool IsNoAds() const;      // rewards come without an advertisement
    bool IsNoAutoAds() const;  // none is shown between battles

    static int GetOrder(int shopCategoryId, int shopId);  // from 1; 0 when it is not listed there

    DateTime _ackTime = DateTime::UnixEpoch;  // when the server last told of the monthly packages

private:
    OrderedMap<int, ShopRecord> _recordList;
    OrderedMap<int, ShopMonthly> _monthlyList;
    DateTime _noAutoAdsEndTime;
};
