#include "client/shop/windows/PopupShopPopup.h"

#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/OpenContent.h"
#include "client/shop/cards/ShopForm.h"
#include "client/shop/cards/ShopPrices.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignShopCategory.h"
#include "tables/shop/DesignShopPopupButton.h"

namespace {

constexpr std::string_view readMark = "PShopN";
constexpr Vec2 besideTime{204, 62}, onCounter{204, -398};  // positions of the counters

}  // namespace

void PopupShopPopup::InitPopup(const DesignShopPopupButtonData& button) {
    InitPopup(button._popupCategoryGroup, 0, TableManager::String(button._btnName));
}

void PopupShopPopup::InitPopup(const DesignShopCategoryData& section) {
    const auto button = TableManager::Get<DesignShopPopupButton>().GetActiveData(section);
    button ? InitPopup(*button) : PopupManager::Instance().Close(Object());
}

void PopupShopPopup::InitPopup(int popupGroup, int popupCategoryId, std::string_view popupName) {
    if (popupGroup <= 0) return PopupManager::Instance().Close(Object());
    Fill::Text(Object(), "Name", popupName);
    Open(popupGroup, popupCategoryId);
    OpenContent::SaveButtonFx(OpenContentType::openMenu_PopupShop);
}

bool PopupShopPopup::IsNew(int popupGroup, int categoryId) {
    if (categoryId > 0) return IsUnread(readMark, popupGroup, categoryId);
    return std::ranges::any_of(TableManager::Get<DesignShopPopupCategory>()._data, [=](auto& row) {
        return row->_popupGroup == popupGroup && row->_endDate != DateTime::MaxValue && row->IsActive() &&
               IsUnread(readMark, popupGroup, row->_group);
    });
}

bool PopupShopPopup::HasSingleSection() const {
    return Tabs().size() == 1 && Sections().size() == 1;
}

void PopupShopPopup::UpdateUI(bool Init) {
    PopupShopBase::UpdateUI(Init);
    const bool isOnce = HasSingleSection();
    const bool isRowFree = isOnce && !Object().Child("WarningLabel1").IsActiveSelf();
    Object().Child("MoneyPosition").SetPosition(isRowFree ? besideTime : onCounter);
    Fill::Show(Object(), "CategoryTab", !isOnce);
    SceneObject& time = Fill::Show(Object(), "OnceTimeLabel", isOnce);
    if (isOnce) return ShowTimeLeft(time, *Sections().front());
    Fill::Show(Object(), "Empty", Tabs().empty());
}

const DesignShopCategory& PopupShopPopup::Categories() const {
    return TableManager::Get<DesignShopPopupCategory>();
}

std::string_view PopupShopPopup::ReadMark() const {
    return readMark;
}

ShopForm& PopupShopPopup::AddForm(SceneObject& list) const {
    return HasSingleSection() ? ShopFormOnceNormal::Add(list) : ShopFormNormal::Add(list);
}

void PopupShopPopup::ShowCurrencies() {
    ShopPrices::ShowHoldings(Object(), Categories().GetSellTypeList(_popupGroup, _categoryGroup));
}
