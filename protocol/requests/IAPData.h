#pragma once

#include <optional>
#include <string>

#include "base/Fields.h"

// The proof of a purchase in the store. What a store does not give is left out.
struct IAPData {
    using Text = std::optional<std::string>;

    Text _productId = {}, _orderId = {};
    Text _strReceipt = {};                   // the purchase token, or Apple's app receipt
    Text _clientOriginalTransactionId = {};  // Apple's
    Text _TID = {}, _oneStoreV5ProductJSonData = {};
    Text _analyticsReceipt = {}, _analyticsTID = {}, _analyticsSignature = {};

    FIELDS(_productId, _orderId, _strReceipt, _clientOriginalTransactionId, _TID, _oneStoreV5ProductJSonData,
           _analyticsReceipt, _analyticsTID, _analyticsSignature)
};
