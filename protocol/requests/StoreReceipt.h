#pragma once

#include <string>

#include "base/Fields.h"

// The layers of a store's receipt, from the outside in. Each layer is a JSON text inside the previous one. Never log
// any of them.

struct StoreReceipt {
    std::string Payload;  // for Apple, the app receipt in Base64

    FIELDS(Payload)
};

struct SignedPurchase {
    std::string json, signature;

    FIELDS(json, signature)
};

struct PurchaseData {
    std::string token, orderId, productId;
    std::string accountId;  // user code of the player who paid

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("purchaseToken", self.token);
        f("orderId", self.orderId);
        f("productId", self.productId);
        f("obfuscatedAccountId", self.accountId);
    }
};
