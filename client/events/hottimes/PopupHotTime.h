#pragma once

#include "client/frame/windows/PopupBase.h"

// Lists the hot times running when the window opens: how long they last, for which heroes, and what they do.
class PopupHotTime : public PopupBase {
public:
    void InitPopup();
    void Message(UIButton& button) override;
};
