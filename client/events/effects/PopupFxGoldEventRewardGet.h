#pragma once

#include "client/frame/windows/PopupBase.h"

// What the gold event has paid, and how many percent of its usual sum that is.
class PopupFxGoldEventRewardGet : public PopupBase {
public:
    void InitPopup(int64_t gold, int percent);
    void Message(UIButton& button) override;
};
