#pragma once

#include "client/frame/windows/PopupBase.h"

// For developers: buttons that give the account a state, at once or after a form.
class PopupDevelopTest : public PopupBase {
public:
    void InitPopup();
    void Message(UIButton& button) override;
};
