#include "client/shop/windows/PopupShop.h"

#include "client/menu/AttachTopUI.h"
#include "engine/widgets/UIPanel.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignShopCategory.h"

namespace {

constexpr std::string_view readMark = "ShopN";

}  // namespace

void PopupShop::InitPopup(int popupGroup, int popupCategoryId) {
    Object().Need<AttachTopUI>().InitPopupTopUI(Object().Need<UIPanel>().Depth());
    Open(popupGroup, popupCategoryId);
}

void PopupShop::InitPopup(const DesignShopCategoryData& section) {
    InitPopup(section._popupGroup, section._group);
}

bool PopupShop::IsNew(int popupGroup, int categoryId) {
    if (categoryId > 0) return IsUnread(readMark, popupGroup, categoryId);
    return std::ranges::any_of(TableManager::Get<DesignShopCategory>()._data, [=](auto& row) {
        return row->_endDate != DateTime::MaxValue && IsUnread(readMark, popupGroup, row->_group);
    });
}

const DesignShopCategory& PopupShop::Categories() const {
    return TableManager::Get<DesignShopCategory>();
}

std::string_view PopupShop::ReadMark() const {
    return readMark;
}

void PopupShop::ShowCurrencies() {
    for (auto& tab : Tabs())
        if (tab->_group == _categoryGroup && !tab->_showMoney.empty())
            Object().Need<AttachTopUI>().SetCurrency(tab->_showMoney);
}
