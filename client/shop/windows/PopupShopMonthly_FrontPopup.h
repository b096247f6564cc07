#pragma once

#include "client/frame/windows/PopupBase.h"

class ShopMonthlyButton;

// Advertises a monthly package. One of the main scene's notices, shown once a day while the package isn't running.
class PopupShopMonthly_FrontPopup : public PopupBase {
public:
    static bool WasShownToday(int shopID);

    void InitPopup(int shopID, ShopMonthlyButton& button);
    void Message(UIButton& button) override;

private:
    Ref<ShopMonthlyButton> _del;
};
