#pragma once

#include "client/frame/windows/PopupBase.h"

// The hot times that run as it opens: how long, for whom, and what they do.
class PopupHotTime : public PopupBase {
public:
    void InitPopup();
    void Message(UIButton& button) override;
};
