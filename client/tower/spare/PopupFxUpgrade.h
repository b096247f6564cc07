#pragma once

#include "client/frame/windows/PopupBase.h"

// Shows an upgrade at the level that the player has. It closes by itself.
class PopupFxUpgrade : public PopupBase {
public:
    void InitPopup(int designId);
    void Message(UIButton& button) override;
};
