#include "tables/reading/ItemReward.h"

#include <algorithm>

#include "base/Log.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

Row<DesignItemData> ItemReward::GetDesignItem() const {
    auto row = TableManager::Get<DesignItem>().GetData(_itemId);
    if (!row) Log::Warning(fmt::format("ItemReward not exist item id {}", _itemId));
    return row;
}

std::vector<ItemReward> ItemReward::GetList(const std::vector<ItemReward>& list, eRewardListType currency,
                                            eRewardListType normal) {
    std::vector<ItemReward> result;
    for (auto& reward : list) {
        auto row = reward.GetDesignItem();
        if (!row) continue;

        const auto type = row->_type == DesignItemData::Type::Currency ? currency : normal;
        if (type == invisible) continue;
        auto line = type == sum ? std::ranges::find(result, reward._itemId, &ItemReward::_itemId) : result.end();
        if (line == result.end()) {
            result.push_back(reward);
        } else {
            line->_count += reward._count;
        }
    }
    std::ranges::stable_sort(result, {}, &ItemReward::_itemId);
    return result;
}
