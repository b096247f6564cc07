#pragma once

#include "client/frame/windows/PopupBase.h"

// The terms, which the player accepts point by point before the first login and after every change to them.
class PopupPolicy : public PopupBase {
public:
    void InitPopup(short policyVersion);
    void Message(UIButton& button) override;

private:
    static bool IsToRead(const UIButton& button);

    short _policyVersion = 0;
    int _agreeCount = 0;  // points to accept
    int _agree = 0;       // accepted so far
};
