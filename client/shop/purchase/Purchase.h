#pragma once

#include <optional>
#include <string>

#include "client/services/ads/AdsObject.h"
#include "engine/objects/SingleComponent.h"

class Battle;
class WWWBuyItem;
struct DesignShopData;
struct IAPData;

// The one purchase that can be under way: paid with an advertisement, in the store or with an item. It goes on to its
// end whatever becomes of the card or window that began it, and the answer brings all that shows it up to date.
class Purchase : public Persistent<Purchase> {
public:
    // Asks neither for the product's conditions nor whether the player can pay: see BuyComponent. False while another
    // one runs, and, with a box, when the store does not offer the product.
    static bool Start(const DesignShopData& product, int count = 1);

    // While it is locked the shop's wait indicator shows, and nothing else can be bought.
    static bool IsLock() { return Instance()._isLock; }
    static void Lock();
    static void UnLock();

    static Battle* RunningBattle();  // which waits while the player buys; none in other scenes

    void Update() override;

private:
    const DesignShopData& Product() const;
    bool HasSessionEnded() const;
    void WatchAds();
    void AdsCallBack(AdsOutcome state);
    void DownLoadEnvironment();
    void EndEnvironment(bool isResult, const std::string& strResult);
    void BuyByIAP(bool isResult, const IAPData& iapData);
    void Send(const std::optional<IAPData>& proof);
    void WWWBuyCallBack(WWWBuyItem& request);
    void Fail(std::string_view reason = {});

    bool _isLock = false;
    int _shopId = 0, _count = 0;
    bool _isSent = false;
    Ref<WWWBuyItem> _request;
};
