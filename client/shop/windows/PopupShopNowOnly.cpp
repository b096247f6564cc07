#include "client/shop/windows/PopupShopNowOnly.h"

#include "base/Contains.h"
#include "client/frame/windows/PopupManager.h"
#include "client/shop/InstantShopInventory.h"
#include "client/shop/cards/ShopCard.h"
#include "client/shop/cards/ShopPrices.h"
#include "client/shop/windows/PopupShop.h"
#include "client/shop/windows/PopupShopPopup.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"
#include "tables/shop/DesignShop.h"

bool PopupShopNowOnly::IsInstatntShop() {
    auto& popups = PopupManager::Instance();
    return popups.IsOpenPopup<PopupShopNowOnly>() && !popups.IsOpenPopup<PopupShop>() &&
           !popups.IsOpenPopup<PopupShopPopup>();
}

void PopupShopNowOnly::InitPopup() {
    _shopList = InstantShopInventory::Instance().GetShopList();
    UpdateUI();
}

void PopupShopNowOnly::UpdateUI() {
    SceneObject& grid = Object().Child("ScrollView/Grid");
    grid.DestroyChildren();
    std::vector<int> sellTypes;
    for (auto& offer : _shopList) {
        const auto product = offer.GetDesignShop();
        ShopCard::Add(grid, product, offer, grid.ChildCount() == 0 ? "Prefab_ShopCardFirst" : "Prefab_ShopCardHalf");
        if (!Util::Contains(sellTypes, product->_sellType)) sellTypes.push_back(product->_sellType);
    }
    ShopPrices::ShowHoldings(Object(), sellTypes);
    grid.Need<UIGrid>().Reposition();
    constexpr size_t maxCentred = 2;  // up to this many offers are centred
    if (_shopList.size() > maxCentred) grid.Parent()->Need<UIScrollView>().ResetPosition();
}

void PopupShopNowOnly::Message(UIButton& button) {
    if (button.Name() == "Close") PopupManager::Instance().Close(Object());
}
