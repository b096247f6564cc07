#include "tables/shop/DesignDeleteItemSchedule.h"

#include "base/Contains.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

namespace {

constexpr int firstEventItem = 201, lastEventItem = 700;

bool IsDeletable(int itemId) {
    if (itemId < firstEventItem || itemId > lastEventItem) return false;
    auto item = TableManager::Get<DesignItem>().GetData(itemId);
    return item && item->_type == DesignItemData::Type::Normal;
}

}  // namespace

std::vector<int> DesignDeleteItemSchedule::GetDeleteItems(DateTime curTime, DateTime lastCheckTime) const {
    std::vector<int> items;
    for (auto& row : _dicData) {
        if (row->_date <= lastCheckTime || curTime < row->_date) continue;
        for (int item : row->_deleteItem)
            if (IsDeletable(item) && !Util::Contains(items, item)) items.push_back(item);
    }
    return items;
}

std::optional<TimeSpan> DesignDeleteItemSchedule::GetRemainTime(int itemId, DateTime curTime,
                                                                DateTime lastCheckTime) const {
    auto next = DateTime::MaxValue;
    for (auto& row : _dicData)
        if (lastCheckTime < row->_date && Util::Contains(row->_deleteItem, itemId)) next = std::min(next, row->_date);
    return next == DateTime::MaxValue ? std::nullopt : std::optional(next - curTime);
}

MAKE_TABLE(DesignDeleteItemSchedule)
