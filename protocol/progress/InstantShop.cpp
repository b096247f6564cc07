#include "protocol/progress/InstantShop.h"

#include "base/time/GameClock.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignTeamLevel.h"
#include "tables/shop/DesignInstantShopCategory.h"
#include "tables/shop/DesignShop.h"

namespace {

using eCondition = DesignInstantShopCategory::eCondition;

std::vector<InstantShop> BeginningNow(eCondition condition, const std::vector<int>& values) {
    return InstantShop::CreateInstantShop(TableManager::Get<DesignInstantShopCategory>().CreateShop(condition, values),
                                          Util::GetCurrentTime());
}

int TeamLevel(int64_t exp) {
    return TableManager::Get<DesignTeamLevel>().GetLevel(exp)->_teamLevel;
}

}  // namespace

Row<DesignShopData> InstantShop::GetDesignShop() const {
    return TableManager::Get<DesignShop>().GetData(_designShopId);
}

std::vector<InstantShop> InstantShop::CreateInstantShop(const std::vector<Row<DesignInstantShopCategoryData>>& rows,
                                                        DateTime startTime) {
    std::vector<InstantShop> offers;
    for (auto& row : rows) {
        for (int shopId : row->_productList) {
            const InstantShop offer{shopId, startTime, row->_remainTimeMinutes};
            if (offer.GetDesignShop() && std::ranges::count(offers, shopId, &InstantShop::_designShopId) == 0)
                offers.push_back(offer);
        }
    }
    return offers;
}

std::vector<InstantShop> InstantShop::CreateInstantShop_FirstClear(int worldId, int stage) {
    return BeginningNow(eCondition::StageFirstClear, {worldId, stage});
}

std::vector<InstantShop> InstantShop::CreateInstantShop_LevelUp(int64_t afterExp, int64_t beforeExp) {
    std::vector<InstantShop> offers;
    for (int level = TeamLevel(beforeExp) + 1, reached = TeamLevel(afterExp); level <= reached; ++level)
        std::ranges::copy(BeginningNow(eCondition::LevelUp, {level}), std::back_inserter(offers));
    return offers;
}
