#pragma once

#include "client/frame/windows/PopupBase.h"

// A battle item that the player lacks.
class PopupStageItemUse : public PopupBase {
public:
    void InitPopup(int itemId, bool isInGame);
};
