#include "client/shop/cards/ShopMonthlyButton.h"

#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "client/shop/ShopManager.h"
#include "client/shop/purchase/BuyComponent.h"
#include "client/shop/windows/PopupShopDetail.h"
#include "client/shop/windows/PopupShopMonthly_FrontPopup.h"
#include "engine/objects/FieldReader.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignShop.h"

void ShopMonthlyButton::Fields(FieldReader& fields) {
    fields("shopID", _shopID);
}

// Binds the button here and not when it is created, because the menu binds all its buttons to itself in between.
void ShopMonthlyButton::UpdateView() {
    if (_shopID <= 0) return;
    SceneDirector::BuildButtonMessage(Object(), {this, [this](UIButton&) { ShowShopDetailBig(); }});
    const bool isRunning = ShopManager::Instance().GetRunningMonthly(_shopID);
    Fill::Show(Object(), "MonthlyPackage_Before", !isRunning);
    Fill::Show(Object(), "MonthlyPackage_After", isRunning);
}

void ShopMonthlyButton::ShowShopDetailBig() {
    const auto product = TableManager::Get<DesignShop>().GetData(_shopID);
    if (!product) return;
    PopupManager::Instance().Show<PopupShopDetailBig>()->InitPopup(product, [product](int count) {
        return product->GetBuyType() != DesignShopData::BuyType::Ads && BuyComponent::Buy(*product, count);
    });
}

bool ShopMonthlyButton::CheckShowFrontPopup() {
    if (_shopID <= 0 || Global::Instance()._User._name.empty() || ShopManager::Instance().GetRunningMonthly(_shopID) ||
        PopupShopMonthly_FrontPopup::WasShownToday(_shopID))
        return false;
    PopupManager::Instance().Show<PopupShopMonthly_FrontPopup>()->InitPopup(_shopID, *this);
    return true;
}
