#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/ItemReward.h"

// Asks for confirmation before pulls are paid for.
class PopupShopGatchaConfirm_CurrencyCheck : public PopupBase {
public:
    // A cost whose item id is 0 isn't shown.
    void InitPopup(int64_t buyCount, const ItemReward& cost, const ItemReward& secondCost, Callback<void()> buy);
    void Message(UIButton& button) override;

private:
    Callback<void()> _buy;
};
