#pragma once

#include "client/frame/windows/PopupBase.h"

// The relics.
class PopupRelic : public PopupBase {
public:
    void InitPopup(bool defaultSelect);
    void FocusRelic(int worldId, int relicId);
    void UpdateRelic();
};
