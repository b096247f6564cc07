#pragma once

#include <optional>
#include <string>

#include "client/services/ads/AdsObject.h"
#include "engine/objects/SingleComponent.h"

class Battle;
class WWWBuyItem;
struct DesignShopData;
struct IAPData;

// The current purchase; there is never more than one. It is paid for with an advertisement, in the store or with an
// item. It continues even if the card or window that started it is closed. The response updates the open shops.
class Purchase : public Persistent<Purchase> {
public:
    // Doesn't check the product's conditions or whether the player can pay; BuyComponent does that. Returns false if
    // another purchase is running. If the store doesn't offer the product, shows a message box and returns false.
    static bool Start(const DesignShopData& product, int count = 1);

    // While locked, the shop's loading indicator is shown, and no other purchase can be started.
    static bool IsLocked() { return Instance()._isLock; }
    static void Lock();
    static void UnLock();

    static Battle* RunningBattle();  // the battle during which the player buys; null in other scenes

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
