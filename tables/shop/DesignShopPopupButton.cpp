#include "tables/shop/DesignShopPopupButton.h"

#include "tables/TableManager.h"
#include "tables/shop/DesignShop.h"
#include "tables/shop/DesignShopCategory.h"

bool DesignShopPopupButtonData::isActive(int curWorldId) const {
    return std::ranges::any_of(GetShopPopupCategoryList(), [&](auto& row) { return row->IsActive(curWorldId); });
}

bool DesignShopPopupButtonData::isActiveItem() const {
    return std::ranges::any_of(GetShopList(), [](auto& shop) { return !shop->IsSoldOut(); });
}

std::vector<Row<DesignShopCategoryData>> DesignShopPopupButtonData::GetShopPopupCategoryList() const {
    auto sections = TableManager::Get<DesignShopPopupCategory>()._data;
    std::erase_if(sections, [&](auto& row) { return row->_popupGroup != _popupCategoryGroup; });
    return sections;
}

std::vector<Row<DesignShopData>> DesignShopPopupButtonData::GetShopList() const {
    std::vector<Row<DesignShopData>> shops;
    for (auto& section : GetShopPopupCategoryList()) {
        if (!section->IsActive()) continue;
        auto more = section->GetShopList();
        shops.insert(shops.end(), more.begin(), more.end());
    }
    return shops;
}

Row<DesignShopPopupButtonData> DesignShopPopupButton::GetActiveData(const DesignShopCategoryData& category) const {
    for (auto& row : _data)
        if (row->_popupCategoryGroup == category._popupGroup && row->isActive(-1) && row->isActiveItem()) return row;
    return nullptr;
}

void DesignShopPopupButton::CalcData() {
    Table::CalcData();
    std::ranges::stable_sort(_data, {}, [](auto row) { return row->_order; });
}

MAKE_TABLE(DesignShopPopupButton)
