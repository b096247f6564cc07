#include "rules/ShopStepUp.h"

#include "tables/PlayerFacts.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignShop.h"

Row<DesignShopData> ShopStepUp::GetStepData(int shopId, int step) {
    const auto product = TableManager::Get<DesignShop>().GetData(shopId);
    return product && product->_stepGroup > 0 ? GetStepGroupData(product->_stepGroup, step) : nullptr;
}

Row<DesignShopData> ShopStepUp::GetStepGroupData(int stepGroupId, int step) {
    auto& groups = TableManager::Get<DesignShop>()._dicStepUpData;
    const auto group = groups.find(stepGroupId);
    if (group == groups.end()) return nullptr;

    Row<DesignShopData> product;
    int number = 0;
    for (auto& entry : group->second) {
        product = entry.second;
        const int bought = PlayerFacts::Get().PurchaseCount(product->_id);
        if (step == 0 ? bought == 0 || bought < product->_limitedCount : ++number >= step) break;
    }
    return product;
}
