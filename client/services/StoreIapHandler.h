#pragma once

#include <map>
#include <string>
#include <vector>

#include "phone/Store.h"
#include "tables/reading/Row.h"

struct DesignShopIAPData;
struct IAPData;
struct SignedPurchase;

// The bridge to the phone's store. It reports everything to IAPManager, and confirms no purchase by itself.
class StoreIapHandler : public Persistent<StoreIapHandler> {
public:
    using Rows = std::vector<Row<DesignShopIAPData>>;

    // Called at every login. Once the store has started, this only tells it which account is logged in.
    void InitializePurchasing(const Rows& rows);
    bool IsInitialized() const { return bool(m_StoreController); }

    // Returns the product with exactly this id or, if there is none, the first available one whose id contains it.
    // Returns null if there is no such product or it can't be bought.
    const Store::Product* GetProduct(std::string_view productId) const;
    std::string GetPrice(const std::string& productId) const;  // "$ 0.99", "KRW 1,200"

    void BuyProductID(const std::string& productId);
    void finishCompletedTransactions(const std::string& productId);

    // Only for Apple
    void RestorePurchases();
    void RestoreProductID(const Rows& rows);

    static void LogGameAnalytics(const Store::Product& product, bool isResult, const IAPData& iapData, bool isRestore);

    // ParseGooglePlayReceipt and ParseAppleReceipt throw if the text isn't a receipt.
    static SignedPurchase ParseGooglePlayReceipt(const std::string& receipt);
    static std::string ParseAppleReceipt(const std::string& receipt);

    void ProcessPurchase(const Store::Purchase& purchase);

private:
    void InitIapList();
    void StartStore(const std::string& servicesError);
    void InitGoogleData();
    void OnInitialized();
    void OnInitializeFailed(const std::string& reason);
    void OnPurchaseFailed(const std::string& productId, Store::FailureReason reason);
    void SetIapPrice();
    const Store::Product* WithId(std::string_view productId) const;

    Ref<Store> m_StoreController;
    std::vector<std::string> _productIds;
    std::map<std::string, std::string> _iapPriceList;
    bool _isInitializingPurchasing = false;
    std::string environment = "production";
};
