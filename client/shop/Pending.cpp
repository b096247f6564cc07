#include "base/Unbuilt.h"
#include "client/shop/cards/ShopCard.h"
#include "client/shop/cards/ShopMonthlyButton.h"
#include "client/shop/purchase/BuyComponent.h"
#include "client/shop/purchase/IAPManager.h"
#include "client/shop/purchase/Purchase.h"
#include "client/shop/windows/PopupShop.h"
#include "client/shop/windows/PopupShopNowOnly.h"
#include "client/shop/windows/PopupShopPopup.h"
#include "engine/objects/FieldReader.h"

bool InstantShop::IsInstatntShop() {
    return false;
}
bool Purchase::Start(const DesignShopData&, int) {
    Unbuilt("Purchase");
    return false;
}
void BuyComponent::init(Row<DesignShopData> product) {
    _data = product;
}
void BuyComponent::Select() {
    Unbuilt("BuyComponent");
}
bool BuyComponent::CheckCondition(int, bool) const {
    return false;
}
std::string IAPManager::GetCurrentPrice(const DesignShopData&) {
    return "-";
}
ShopCard& ShopCard::Add(SceneObject& parent, Row<DesignShopData>, std::optional<InstantShop>) {
    return parent.Create("Card").Add<ShopCard>();
}
void ShopCard::Update() {}
void ShopMonthlyButton::UpdateView() {}
bool ShopMonthlyButton::CheckShowFrontPopup() {
    return false;
}
void ShopMonthlyButton::Fields(FieldReader& fields) {
    fields("shopID", _shopID);
}
void ShopMonthlyButton::Created() {}
void PopupShopNowOnly::InitPopup() {
    Unbuilt("PopupShopNowOnly");
}
void PopupShopNowOnly::Message(UIButton&) {}
void PopupShopBase::InvokeTab(int) {}
void PopupShopBase::UpdateUI(bool) {}
void PopupShopBase::Message(UIButton&) {}
ShopForm& PopupShopBase::AddForm(SceneObject&) const {
    throw std::logic_error("no sections yet");
}
void PopupShop::InitPopup(int, int) {
    Unbuilt("PopupShop");
}
void PopupShop::InitPopup(const DesignShopCategoryData&) {
    Unbuilt("PopupShop");
}
bool PopupShop::IsNew(int, int) {
    return false;
}
const DesignShopCategory& PopupShop::Categories() const {
    throw std::logic_error("no sections yet");
}
std::string_view PopupShop::ReadMark() const {
    return {};
}
void PopupShop::ShowCurrencies() {}
void PopupShopPopup::InitPopup(const DesignShopPopupButtonData&) {
    Unbuilt("PopupShopPopup");
}
void PopupShopPopup::InitPopup(const DesignShopCategoryData&) {
    Unbuilt("PopupShopPopup");
}
bool PopupShopPopup::IsNew(int, int) {
    return false;
}
void PopupShopPopup::UpdateUI(bool) {}
const DesignShopCategory& PopupShopPopup::Categories() const {
    throw std::logic_error("no sections yet");
}
std::string_view PopupShopPopup::ReadMark() const {
    return {};
}
ShopForm& PopupShopPopup::AddForm(SceneObject&) const {
    throw std::logic_error("no sections yet");
}
void PopupShopPopup::ShowCurrencies() {}
