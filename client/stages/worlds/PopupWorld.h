#pragma once

#include "client/frame/windows/PopupBase.h"

// The choice of a world.
class PopupWorld : public PopupBase {
public:
    void InitPopup(int playWorldId = 1);
    void InitPopupNotExit();
};
