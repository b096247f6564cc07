#include "base/text/TextFormat.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/GlobalMenu.h"
#include "client/shop/purchase/BuyComponent.h"
#include "client/shop/windows/PopupShop.h"
#include "client/shop/windows/PopupShopPopup.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"
#include "tables/shop/DesignShop.h"
#include "tables/shop/DesignShopCategory.h"

namespace {

enum Text { goToShop = 55710, notSold = 55711 };

}  // namespace

AutoCurrency::Shops AutoCurrency::IsMoveShop(int itemId) {
    return {TableManager::Get<DesignShopCategory>().GetActiveCategoryGroupByItemId(itemId),
            TableManager::Get<DesignShopPopupCategory>().GetActiveCategoryGroupByItemId(itemId)};
}

void AutoCurrency::ShowMoveShop(int itemId, void (*beforeGoing)()) {
    auto item = TableManager::Get<DesignItem>().GetData(itemId);
    const bool isSold = item && IsMoveShop(itemId);
    const std::string question =
        FormatText(TableManager::String(isSold ? goToShop : notSold), item ? TableManager::String(item->_name) : "");
    if (!isSold) {
        MsgBox::Instance().Show(MsgBox::MsgBox_One, question);
        return;
    }
    auto answered = [=](SceneObject& box, UIButton& button) {
        if (!MsgBox::Instance().CloseAndCheckYes(box, button)) return;
        if (beforeGoing) beforeGoing();
        MoveShop(itemId);
    };
    // MsgBox owns the callback, because the card or page that asks may be gone before the player answers.
    MsgBox::Instance().Show(MsgBox::MsgBox_Two, question, {&MsgBox::Instance(), answered});
}

void AutoCurrency::MoveShop(int itemId) {
    auto item = TableManager::Get<DesignItem>().GetData(itemId);
    if (!item || BuyDirectly(item->_linkShopId)) return;
    const Shops shops = IsMoveShop(itemId);
    if (shops.category)
        PopupManager::Instance().Show<PopupShop>()->InitPopup(*shops.category);
    else if (shops.popupCategory)
        PopupManager::Instance().Show<PopupShopPopup>()->InitPopup(*shops.popupCategory);
}

void AutoCurrency::MoveShopId(int shopId) {
    BuyDirectly(shopId);
}

bool AutoCurrency::BuyDirectly(int shopId) {
    auto product = TableManager::Get<DesignShop>().GetData(shopId);
    if (!product || !product->IsActive()) return false;
    // Add the component to the menu, because the window that asks may close before the purchase is over.
    SceneObject& menu = GlobalMenu::Instance().Object();
    if (auto* earlier = menu.Get<BuyComponent>()) earlier->Remove();
    auto& buy = menu.Add<BuyComponent>();
    buy.init(product);
    if (!buy.CheckCondition(1, false)) return false;
    buy.Select();
    return true;
}
