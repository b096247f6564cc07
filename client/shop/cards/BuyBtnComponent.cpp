#include "client/shop/cards/BuyBtnComponent.h"

#include "base/text/TextFormat.h"
#include "client/frame/widgets/Fill.h"
#include "client/shop/ShopManager.h"
#include "client/shop/cards/ShopPrices.h"
#include "client/shop/purchase/BuyComponent.h"
#include "client/shop/purchase/IAPManager.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UILabel.h"
#include "rules/BuyCondition.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignShop.h"

namespace {

enum Text { limitOfType = 55714, levels = 55721 };  // limitOfType + a LimitedType is the id of its text

}  // namespace

void BuyBtnComponent::init(Row<DesignShopData> product) {
    _data = product;
    _buyComp = Object().GetOrAdd<BuyComponent>();
    _buyComp->init(product);
    UpdateUI();
}

void BuyBtnComponent::Select() {
    _buyComp->Select();
}

void BuyBtnComponent::UpdateUI() {
    SceneObject& button = Object().Child("BtnBg");
    UpdateLimits(button);
    UpdatePrice(button);
}

void BuyBtnComponent::UpdateLimits(SceneObject& button) {
    SceneObject& grid = button.Child("LimitGrid");
    grid.DestroyChildren();
    auto add = [&](const char* name, std::string_view text) {
        SceneObject& line = button.Child("Prefab_limitLabel").Copy(grid);
        line.SetName(name);
        line.SetActive(true);
        line.Need<UILabel>().SetText(text);
    };
    // There is room for one line of text between picture and price. If the product has both a level range and a
    // purchase limit, that line shows the limit, and a tag on the picture shows the levels.
    const bool hasLevels = BuyCondition::HasLevels(*_data);
    // If the player owns the product as part of another one, it is sold out, and the number of purchases doesn't
    // matter.
    const bool hasLimit = _data->IsLimit() && !_data->IsIncludedInPurchase();
    SceneObject& tag = Fill::Show(button, "LevelTag", hasLevels && hasLimit);
    if (hasLevels) {
        const auto [lowest, highest] = BuyCondition::GetLevels(*_data);
        const std::string text = FormatText(TableManager::String(levels), lowest, highest);
        if (tag.IsActiveSelf())
            Fill::Text(tag, "Label", text);
        else
            add("LevelLimitLabel", text);
    }
    if (hasLimit)
        add("BuyLimitLabel", FormatText(TableManager::String(limitOfType + static_cast<int>(_data->_limitedType)),
                                        ShopManager::Instance().GetCount(_data->_id), _data->_limitedCount));
    grid.Need<UIGrid>().Reposition();
}

void BuyBtnComponent::UpdatePrice(SceneObject& button) {
    using enum DesignShopData::BuyType;
    const auto& shop = ShopManager::Instance();
    const bool isRunning = shop.GetRunningMonthly(_data->_id);
    auto isPaidWith = [&](auto type) { return !isRunning && _data->GetBuyType() == type; };
    Fill::Show(button, "Complete", isRunning);
    Fill::Show(button, "AD", isPaidWith(Ads));
    Fill::Show(button, "Cash", isPaidWith(IAP));
    Fill::Show(button, "Cost", isPaidWith(Item));
    if (isPaidWith(IAP)) Fill::Text(button, "Cash/CostLabel", IAPManager::GetCurrentPrice(*_data));
    if (isPaidWith(Item)) ShopPrices::ShowCost(button.Child("Cost"), *_data, 1);
    Fill::Show(button, "SoldOut", shop.IsSoldOut(_data->_id) && !isRunning);
}
