#include "client/shop/InstallShop.h"

#include "client/player/PlayerHooks.h"
#include "client/shop/InstantShopInventory.h"
#include "client/shop/cards/ShopMonthlyButton.h"
#include "engine/objects/Template.h"

void InstallShop() {
    ComponentTypes::Add<ShopMonthlyButton>();
    PlayerHooks::Get().forget.push_back([] { InstantShopInventory::Instance()._shopNowOnlyList.clear(); });
}
