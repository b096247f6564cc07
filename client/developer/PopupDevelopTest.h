#pragma once

#include "client/frame/windows/PopupBase.h"

// For developers: buttons that change the state of the account, either at once or after filling in a form.
class PopupDevelopTest : public PopupBase {
public:
    void InitPopup();
    void Message(UIButton& button) override;
};
