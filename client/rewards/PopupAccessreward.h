#pragma once

#include "client/rewards/IdleGoldOffer.h"

// The idle gold as a welcome, when the server says that it is ready. Nothing in the game asks the server for that yet.
class PopupAccessreward : public IdleGoldOffer {
public:
    void InitPopup() { ShowOffer(); }
    void Message(UIButton& button) override;

private:
    void UpdateView(int64_t rewardCount) override;
    void ClaimAndClose(UIButton& button);
    void Close();
};
