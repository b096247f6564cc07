#pragma once

#include "client/shop/windows/PopupShopBase.h"

struct DesignShopPopupButtonData;

// A small shop, opened by one of the menu's buttons. With a single section it has no tabs, but shows the time left.
class PopupShopPopup : public PopupShopBase {
public:
    void InitPopup(const DesignShopPopupButtonData& button);
    void InitPopup(const DesignShopCategoryData& section);
    void InitPopup(int popupGroup, int popupCategoryId, std::string_view popupName);

    // Whether the player hasn't opened that tab yet. With categoryId 0, whether that is true for at least one active
    // tab that has an end date.
    static bool IsNew(int popupGroup, int categoryId);

    void UpdateUI(bool Init) override;

protected:
    const DesignShopCategory& Categories() const override;
    std::string_view ReadMark() const override;
    ShopForm& AddForm(SceneObject& list) const override;
    void ShowCurrencies() override;

private:
    bool HasSingleSection() const;
};
