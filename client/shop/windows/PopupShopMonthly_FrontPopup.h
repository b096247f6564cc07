#pragma once

#include "client/frame/windows/PopupBase.h"

class ShopMonthlyButton;

// The poster of a monthly package: one of the main scene's notices, once a day while the package does not run.
class PopupShopMonthly_FrontPopup : public PopupBase {
public:
    static bool WasShownToday(int shopID);

    void InitPopup(int shopID, ShopMonthlyButton& button);
    void Message(UIButton& button) override;

private:
    Ref<ShopMonthlyButton> _del;
};
