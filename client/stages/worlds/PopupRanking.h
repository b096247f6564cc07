#pragma once

#include "client/frame/windows/PopupBase.h"

class WWWGetWorldRanking;

// Shows which players have come furthest in a world, and the player's own rank.
class PopupRanking : public PopupBase {
public:
    void InitPopup(WWWGetWorldRanking& request);  // the answered request
    void Message(UIButton& button) override;
};
