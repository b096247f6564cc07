#pragma once

#include "client/rewards/IdleGoldOffer.h"

// Offers the idle gold as a welcome, when the server says that it is ready. Nothing sends WWWReadyAdsRewardTime yet, so
// this window never opens.
class PopupAccessreward : public IdleGoldOffer {
public:
    void InitPopup() { ShowOffer(); }
    void Message(UIButton& button) override;

private:
    void UpdateView(int64_t rewardCount) override;
    void ClaimAndClose(UIButton& button);
    void Close();
};
