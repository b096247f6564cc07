#pragma once

#include <cstdint>
#include <vector>

#include "rules/ApCharge.h"

class AccountFunctions;
struct ItemMoney;

// What is special about some items: those that come in two sorts, those that grow back, and vouchers.
namespace Currencies {

// What pays a price in this item, in the order in which it is spent: gems and pearls that were given go before those
// that were bought. Any other item stands alone.
std::vector<int> SortsOf(int itemId);

bool GrowsBack(const DesignItemData& item);
int64_t ApMax(const DesignItemData& item, const AccountFunctions& modifiers);
// By now. Who never received any has the maximum.
ApState GetAp(const DesignItemData& item, const ItemMoney* stored, const AccountFunctions& modifiers);

// Of a skin or a new name: it is never owned, but waits in a mail and takes effect when that is claimed.
bool IsVoucher(const DesignItemData& item);

}  // namespace Currencies
