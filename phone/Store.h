#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/EnumNames.h"
#include "base/numbers/Decimal.h"
#include "phone/PhoneService.h"

// The phone's store. It sells what Phone/StoreProducts.txt lists and takes no money. What was paid is pending until the
// game confirms it, and is handed over again at each start and whenever an account is named. All orders lie in one
// file, so that none is charged and forgotten, whenever the game is killed.
class Store : public Persistent<Store, PhoneService> {
public:
    NESTED_ENUM(FailureReason, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid,
                UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown);

    struct Product {
        std::string id;
        bool isAvailable = false;
        int title = 0;  // the text that names it
        std::string isoCurrencyCode = {}, localizedPriceString = {};
        Decimal localizedPrice = {};
    };
    // The receipt is JSON, whose "Payload" is on Android JSON again, with "json" and "signature"; else the same in
    // Base64.
    struct Purchase {
        std::string productId, transactionId, receipt;
    };
    struct Listener {
        Callback<void()> initialized;
        Callback<void(const std::string& reason)> initializeFailed;
        Callback<void(const Purchase&)> processPurchase;
        Callback<void(const std::string& productId, FailureReason)> purchaseFailed;
    };

    // The layer below the store. The answer is an error, or empty.
    void StartServices(const std::string& environment, Callback<void(const std::string& error)> answer);
    bool HasServices() const { return _hasServices; }

    void SetAccount(std::string accountId, std::string profileId);  // they stand in the receipts
    void Initialize(const std::vector<std::string>& productIds, Listener listener);
    const std::vector<Product>& Products() const { return _products; }

    void InitiatePurchase(const std::string& productId);
    void ConfirmPendingPurchase(const std::string& productId);
    void RestoreTransactions(Callback<void(bool isRestored)> answer);

    static int TimesCharged(const std::string& productId);  // on this phone, ever

private:
    // No token and no receipt is kept: both follow from this.
    struct Order {
        std::string id, productId, accountId;
        bool isConfirmed = false;
    };

    using Orders = std::vector<Order>;

    // None when the file cannot be read: to begin anew would forget what was paid.
    static std::optional<Orders> LoadOrders();
    static bool SaveOrders(const Orders& orders);
    Orders::iterator FindOwn(Orders& orders, const std::string& productId) const;

    void Pressed(UIButton& button);
    void EndPurchase(const std::string& choice);
    void HandOver(const Order& order) const;
    void HandOverPending() const;

    bool _hasServices = false, _isInitialized = false;
    std::string _accountId, _profileId;
    std::vector<Product> _products;
    Listener _listener;
    std::string _buying;  // the product of the purchase under way
};
