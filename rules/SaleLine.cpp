#include "rules/SaleLine.h"

#include <algorithm>

#include "tables/shop/DesignItem.h"

SaleLine SaleLine::Of(const DesignItemData& item, int64_t count, const EventBuffManager::Groups& hotTimes) {
    const int64_t base = count * item._sellItemValue;
    const int64_t bonus =
        EventBuffManager::GetValue(hotTimes, base, EventBuff::type::item_sell_price_up, {._itemId = item._id});
    return {.value = std::max<int64_t>(1, base + bonus), .bonus = bonus};
}
