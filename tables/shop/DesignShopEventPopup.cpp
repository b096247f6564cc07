#include "tables/shop/DesignShopEventPopup.h"

#include "base/Contains.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignShop.h"

bool DesignShopEventPopupData::IsOpen(DateTime curTime, std::optional<DateTime> customEndDate) const {
    if (customEndDate) return curTime < *customEndDate;
    return _startDate <= curTime && curTime < _endDate;
}

std::vector<int> DesignShopEventPopupData::GetShopIdList() const {
    return DesignShop::SoldOutLast(_value);
}

std::vector<Row<DesignShopEventPopupData>> DesignShopEventPopup::GetList(DateTime curTime) const {
    return SelectInOrder([&](const Data& row) { return row.IsOpen(curTime); });
}

std::vector<Row<DesignShopEventPopupData>> DesignShopEventPopup::GetListForUser(
    DateTime curTime, const std::vector<PlayerCondition::ConditionType>& types) const {
    return SelectInOrder([&](const Data& row) {
        return row.IsOpen(curTime) && row.IsForUser(curTime) &&
               (types.empty() || Util::Contains(types, row._conditionType));
    });
}

MAKE_TABLE(DesignShopEventPopup)
