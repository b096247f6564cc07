#pragma once

#include "client/frame/windows/PopupBase.h"

// Asks the player to tap a place in the party, or to cancel.
class PopupPartyInput : public PopupBase {
public:
    void Message(UIButton& button) override;
};
