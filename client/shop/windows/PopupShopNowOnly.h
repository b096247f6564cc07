#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"
#include "protocol/progress/InstantShop.h"

// The offers that run for this player.
class PopupShopNowOnly : public PopupBase {
public:
    static bool IsInstatntShop();  // a purchase would be made from this window, and from no shop

    void InitPopup();
    void UpdateUI();  // the same offers: what was bought stays, sold out

    void Message(UIButton& button) override;

private:
    std::vector<InstantShop> _shopList;
};
