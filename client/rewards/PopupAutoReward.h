#pragma once

#include "client/rewards/IdleGoldOffer.h"

// Offers the idle gold. It opens from a button in the main menu.
class PopupAutoReward : public IdleGoldOffer {
public:
    void InitPopup();
    void Message(UIButton& button) override;

private:
    void UpdateView(int64_t rewardCount) override;
    void Close();

    bool _isRewarded = false;
};
