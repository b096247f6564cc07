#pragma once

#include "client/frame/windows/PopupBase.h"

// Asks the player to tap a place of the party, and lets him call that off.
class PopupPartyInput : public PopupBase {
public:
    void Message(UIButton& button) override;
};
