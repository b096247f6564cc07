#pragma once

#include "client/shop/windows/PopupShopBase.h"

// The main shop, to which the menu, a currency that is short and the posters of events lead.
class PopupShop : public PopupShopBase {
public:
    void InitPopup(int popupGroup = 0, int popupCategoryId = 0);
    void InitPopup(const DesignShopCategoryData& section);  // at the tab that has it

    // Whether a tab was never opened; without one, whether that holds for any that will end.
    static bool IsNew(int popupGroup, int categoryId);

protected:
    const DesignShopCategory& Categories() const override;
    std::string_view ReadMark() const override;
    void ShowCurrencies() override;
};
