#pragma once

#include <vector>

class SceneObject;
struct DesignShopData;

// How the shop's cards and windows show prices.
namespace ShopPrices {

// Shows the price of `count` pieces in "CostIcon" and "CostLabel", centred as one group.
void ShowCost(SceneObject& cost, const DesignShopData& product, int count);
// Makes the counters in "MoneyPosition" show what the player has of these items, and hides the remaining counters.
void ShowHoldings(SceneObject& popup, std::vector<int> sellTypes);

}  // namespace ShopPrices
