#pragma once

#include "client/rewards/IdleGoldOffer.h"

// The idle gold as a welcome: one of the main scene's notices, when the server says that it is ready.
class PopupAccessreward : public IdleGoldOffer {
public:
    void InitPopup() { ShowOffer(); }
    void Message(UIButton& button) override;

private:
    void UpdateView(int64_t rewardCount) override;
    void ClaimAndClose(UIButton& button);
    void Close();
};
