#pragma once

#include <optional>
#include <string>

#include "base/Fields.h"

// The proof of a purchase in a store. Fields that a store doesn't provide are null.
struct IAPData {
    using Text = std::optional<std::string>;

    Text _productId = {}, _orderId = {};
    Text _strReceipt = {};                   // the purchase token, or Apple's app receipt
    Text _clientOriginalTransactionId = {};  // only for Apple
    Text _TID = {}, _oneStoreV5ProductJSonData = {};
    Text _analyticsReceipt = {}, _analyticsTID = {}, _analyticsSignature = {};

    FIELDS(_productId, _orderId, _strReceipt, _clientOriginalTransactionId, _TID, _oneStoreV5ProductJSonData,
           _analyticsReceipt, _analyticsTID, _analyticsSignature)
};
