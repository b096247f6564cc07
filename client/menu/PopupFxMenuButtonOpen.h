#pragma once

#include "client/core/OpenContentType.h"
#include "client/frame/windows/PopupBase.h"

// Announces a menu entry that the last battle has opened.
class PopupFxMenuButtonOpen : public PopupBase {
public:
    void InitPopup(OpenContentType type);
    void Message(UIButton& button) override;
};
