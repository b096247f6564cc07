#include "rules/BuyCondition.h"

#include "rules/ShopStepUp.h"
#include "tables/PlayerFacts.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignTeamLevel.h"
#include "tables/shop/DesignShop.h"
#include "tables/shop/DesignShopCategory.h"

BuyCondition::Obstacle BuyCondition::Check(const DesignShopData& product, int count) {
    const PlayerFacts& player = PlayerFacts::Get();
    if (count <= 0) return Obstacle::NoCount;
    if (product.IsStepUp() && ShopStepUp::GetCurrentStepData(product._id)->_id != product._id)
        return Obstacle::OtherStep;
    if (product.IsIncludedInPurchase()) return Obstacle::Limit;
    if (product.IsLimit() && count > product._limitedCount - player.PurchaseCount(product._id)) return Obstacle::Limit;
    if (!HasLevels(product)) return Obstacle::None;
    const auto [lowest, highest] = GetLevels(product);
    return player.TeamLevel() < lowest || player.TeamLevel() > highest ? Obstacle::TeamLevel : Obstacle::None;
}

bool BuyCondition::HasLevels(const DesignShopData& product) {
    return product._needLevel > 0 || product._maxLevel > 0;
}

BuyCondition::Levels BuyCondition::GetLevels(const DesignShopData& product) {
    const int top = TableManager::Get<DesignTeamLevel>().GetMaxLevel()->_teamLevel;
    return {std::max(1, product._needLevel), product._maxLevel > 0 ? std::min(product._maxLevel, top) : top};
}

std::optional<DateTime> BuyCondition::EndOfSale(const DesignShopData& product) {
    if (product.IsSpecificSaleDate()) {
        const auto sale = product.GetActiveSpecificSaleDate();
        return sale ? std::optional(sale->_endDate) : std::nullopt;
    }
    if (product.showType != DesignShopData::ShowType::AccountCreate) return {};
    return PlayerFacts::Get().CreateTime().AddDays(product.showCondition);
}

// If a product can be bought several at a time and has a limit, it can be bought up to that limit in one go.
int BuyCondition::MaxPerPurchase(const DesignShopData& product) {
    if (product.GetBuyType() != DesignShopData::BuyType::Item || product._multiple < 2) return 1;
    return product.IsLimit() ? product._limitedCount : product._multiple;
}
