#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"
#include "protocol/progress/InstantShop.h"

// Lists the temporary offers that run for this player.
class PopupShopNowOnly : public PopupBase {
public:
    static bool IsInstatntShop();  // whether a purchase now would come from this window and not from a shop

    void InitPopup();
    void UpdateUI();  // keeps the same offers; those already bought show as sold out

    void Message(UIButton& button) override;

private:
    std::vector<InstantShop> _shopList;
};
