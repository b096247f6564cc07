#pragma once

#include "client/shop/windows/PopupShopBase.h"

// The main shop. Opened from the menu, from event posters, and when the player is short of a currency.
class PopupShop : public PopupShopBase {
public:
    void InitPopup(int popupGroup = 0, int popupCategoryId = 0);
    void InitPopup(const DesignShopCategoryData& section);  // opens the tab with that section

    // Whether the player hasn't opened that tab yet. With categoryId 0, whether that is true for at least one tab that
    // has an end date.
    static bool IsNew(int popupGroup, int categoryId);

protected:
    const DesignShopCategory& Categories() const override;
    std::string_view ReadMark() const override;
    void ShowCurrencies() override;
};
