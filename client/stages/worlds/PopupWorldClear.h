#pragma once

#include "client/frame/windows/PopupBase.h"

// The last stage of a world is cleared, and its reward is in the mailbox.
class PopupWorldClear : public PopupBase {
public:
    void InitPopup(int clearWorldId);
    void Message(UIButton& button) override;
};
