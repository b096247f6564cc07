#pragma once

#include "client/frame/windows/PopupBase.h"

// Shows how much the gold event has paid out, and what percentage of the usual sum that is.
class PopupFxGoldEventRewardGet : public PopupBase {
public:
    void InitPopup(int64_t gold, int percent);
    void Message(UIButton& button) override;
};
