#pragma once

#include "client/frame/windows/PopupBase.h"

// Shown when the last stage of a world has been cleared. The reward is in the mailbox.
class PopupWorldClear : public PopupBase {
public:
    void InitPopup(int clearWorldId);
    void Message(UIButton& button) override;
};
