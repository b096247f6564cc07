#pragma once

#include "client/shop/windows/PopupShopBase.h"

struct DesignShopPopupButtonData;

// A small shop that a button of the menu opens. With a single section it has no tabs, and tells the time that is left.
class PopupShopPopup : public PopupShopBase {
public:
    void InitPopup(const DesignShopPopupButtonData& button);
    void InitPopup(const DesignShopCategoryData& section);
    void InitPopup(int popupGroup, int popupCategoryId, std::string_view popupName);

    // Whether a tab was never opened; without one, whether that holds for any of this shop that will end.
    static bool IsNew(int popupGroup, int categoryId);

    void UpdateUI(bool Init) override;

protected:
    const DesignShopCategory& Categories() const override;
    std::string_view ReadMark() const override;
    ShopForm& AddForm(SceneObject& list) const override;
    void ShowCurrencies() override;

private:
    bool IsOnceCategory() const;
};
