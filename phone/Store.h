#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/EnumNames.h"
#include "base/numbers/Decimal.h"
#include "phone/PhoneService.h"

// The phone's store. It sells the products listed in Phone/StoreProducts.txt, without taking any money. A paid purchase
// stays pending until the game confirms it. Until then the store delivers it again at each start and whenever the
// account is set. Orders are in a file, so that no payment is forgotten even if the game is killed.
class Store : public Persistent<Store, PhoneService> {
public:
    NESTED_ENUM(FailureReason, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid,
                UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown);

    struct Product {
        std::string id;
        bool isAvailable = false;
        int title = 0;  // text id of the product's name
        std::string isoCurrencyCode = {}, localizedPriceString = {};
        Decimal localizedPrice = {};
    };
    // The receipt is JSON. Its "Payload" is JSON, too, with "json" and "signature"; on an iPhone, it's also encoded in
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

    // Starts the services that the store is built on. `answer` gets an error message, or an empty string on success.
    void StartServices(const std::string& environment, Callback<void(const std::string& error)> answer);
    bool HasServices() const { return _hasServices; }

    // Keeps the orders made on another server than the game's own in a file of their own. With one file for all, a
    // server could confirm a purchase that was paid elsewhere, and the player would never receive it. Also adds the
    // orders that are still pending in the files of other servers, because one server may have several addresses.
    void UseOrdersOf(std::string_view server);

    void SetAccount(std::string accountId, std::string profileId);  // both appear in the receipts
    void Initialize(const std::vector<std::string>& productIds, Listener listener);
    const std::vector<Product>& Products() const { return _products; }

    void InitiatePurchase(const std::string& productId);
    void ConfirmPendingPurchase(const std::string& productId);
    void RestoreTransactions(Callback<void(bool isRestored)> answer);

    // Returns how many orders for a product are in the current server's file.
    static int TimesCharged(const std::string& productId);

private:
    // Tokens and receipts aren't stored, because both can be derived from this.
    struct Order {
        std::string id, productId, accountId;
        bool isConfirmed = false;
    };

    using Orders = std::vector<Order>;

    // Returns nothing if the file can't be read. An empty list instead would make the store forget all payments.
    static std::optional<Orders> ReadOrders(const std::string& file);
    std::optional<Orders> LoadOrders() const { return ReadOrders(_orderFile); }
    bool SaveOrders(const Orders& orders) const;
    Orders::iterator FindUnconfirmed(Orders& orders, const std::string& productId) const;

    void Pressed(UIButton& button);
    void EndPurchase(const std::string& choice);
    void HandOver(const Order& order) const;
    void HandOverPending() const;

    bool _hasServices = false, _isInitialized = false;
    std::string _accountId, _profileId;
    std::vector<Product> _products;
    Listener _listener;
    std::string _buying;  // the product being bought, or empty
    std::string _orderFile = "store-orders.txt";
};
