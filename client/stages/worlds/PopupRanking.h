#pragma once

#include "client/frame/windows/PopupBase.h"

class WWWGetWorldRanking;

// Who has come furthest in a world.
class PopupRanking : public PopupBase {
public:
    void InitPopup(WWWGetWorldRanking& request);
};
