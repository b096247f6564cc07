#pragma once

#include "client/frame/windows/PopupBase.h"

class Battle;

// Asks before stages follow by themselves.
class PopupStageAutoNext_NoAdsBuy_Confirm : public PopupBase {
public:
    void InitPopup(Battle& battle);
};
