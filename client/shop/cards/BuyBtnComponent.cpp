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

enum Text { limitOfType = 55714, levels = 55721 };  // each LimitedType has its own text, counted from limitOfType
constexpr float aloneSize = 22;                     // of a condition that has the place of two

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
    const bool isAlone = !(BuyCondition::HasLevels(*_data) && _data->IsLimit());
    auto add = [&](const char* name, std::string text) {
        SceneObject& line = button.Child("Prefab_limitLabel").Copy(grid);
        line.SetName(name);
        line.SetActive(true);
        auto& label = line.Need<UILabel>();
        if (isAlone) label.SetFontSize(aloneSize);
        label.SetText(std::move(text));
    };
    if (BuyCondition::HasLevels(*_data)) {
        const auto [lowest, highest] = BuyCondition::GetLevels(*_data);
        add("LevelLimitLabel", FormatText(TableManager::String(levels), lowest, highest));
    }
    if (_data->IsLimit())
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
