#pragma once

#include "client/frame/windows/PopupBase.h"

// A world is cleared.
class PopupWorldClear : public PopupBase {
public:
    void InitPopup(int clearWorldId);
};
