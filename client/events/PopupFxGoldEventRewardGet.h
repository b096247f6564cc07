#pragma once

#include "client/frame/windows/PopupBase.h"

// What the gold event has paid, and how many times its usual sum that is.
class PopupFxGoldEventRewardGet : public PopupBase {
public:
    void InitPopup(int64_t gold, int multiple);
    void Message(UIButton& button) override;
};
