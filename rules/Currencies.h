#pragma once

#include <cstdint>
#include <vector>

#include "rules/ApCharge.h"

class AccountFunctions;
struct ItemMoney;

// Rules for special items: currencies that exist in two variants, currencies that recharge over time, and vouchers.
namespace Currencies {

// Returns the items that can be spent on a price in `itemId`, in the order in which they are used up: free gems before
// purchased ones, and free pearls before purchased ones. For any other item, returns only the item itself.
std::vector<int> VariantsOf(int itemId);

bool Recharges(const DesignItemData& item);
int64_t ApMax(const DesignItemData& item, const AccountFunctions& modifiers);
// Returns the current state. Players who never received the currency have the maximum.
ApState GetAp(const DesignItemData& item, const ItemMoney* stored, const AccountFunctions& modifiers);

// Returns whether the item is a voucher for a skin or a new name. A voucher never enters the inventory: it waits in a
// mail and takes effect when the mail is claimed.
bool IsVoucher(const DesignItemData& item);

}  // namespace Currencies
