#pragma once

#include <vector>

class SceneObject;
struct DesignShopData;

// How the shop's cards and windows show prices.
namespace ShopPrices {

// Fills "CostIcon" and "CostLabel" with the item that pays and so many times its amount, as one centred group.
void ShowCost(SceneObject& cost, const DesignShopData& product, int count);
// The counters below "MoneyPosition" show the items that pay, from the first on; the others are hidden.
void ShowHoldings(SceneObject& popup, std::vector<int> sellTypes);

}  // namespace ShopPrices
