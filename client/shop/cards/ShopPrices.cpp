#include "client/shop/cards/ShopPrices.h"

#include "base/text/TextFormat.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/frame/widgets/Faces.h"
#include "client/frame/widgets/Fill.h"
#include "client/shop/purchase/IAPManager.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"
#include "tables/shop/DesignShop.h"

void ShopPrices::ShowCost(SceneObject& cost, const DesignShopData& product, int count) {
    const bool isItem = product.GetBuyType() == DesignShopData::BuyType::Item;
    SceneObject& icon = Fill::Show(cost, "CostIcon", isItem);
    UILabel& label = Fill::Text(
        cost, "CostLabel",
        isItem ? FormatText("{0:N0}", int64_t{product._price} * count) : IAPManager::GetCurrentPrice(product));
    if (!isItem) return label.Object().SetPosition({0, label.Object().Position().y});
    Fill::Sprite(cost, "CostIcon", *TableManager::Get<DesignItem>().GetData(product._sellType));
    Faces::Centre(icon, label);
}

void ShopPrices::ShowHoldings(SceneObject& popup, std::vector<int> sellTypes) {
    std::erase_if(sellTypes, [](int sellType) { return sellType <= 0; });
    const auto counters = popup.Child("MoneyPosition").Children();
    for (size_t i = 0; i < counters.size(); ++i) {
        counters[i]->SetActive(i < sellTypes.size());
        if (i < sellTypes.size()) counters[i]->Need<AutoCurrency>().SetCurrency(sellTypes[i]);
    }
}
