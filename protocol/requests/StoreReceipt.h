#pragma once

#include <string>

#include "base/Fields.h"

// The store's receipt, from the outside in. Each layer is a JSON text within the one before. None is for a log.

struct StoreReceipt {
    std::string Payload;  // at Apple in Base64: the app receipt

    FIELDS(Payload)
};

struct SignedPurchase {
    std::string json, signature;

    FIELDS(json, signature)
};

struct PurchaseData {
    std::string token, orderId, productId;
    std::string accountId;  // the code of the player who paid

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("purchaseToken", self.token);
        f("orderId", self.orderId);
        f("productId", self.productId);
        f("obfuscatedAccountId", self.accountId);
    }
};
