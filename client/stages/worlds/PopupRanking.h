#pragma once

#include "client/frame/windows/PopupBase.h"

class WWWGetWorldRanking;

// Who has come furthest in a world, and where the player stands.
class PopupRanking : public PopupBase {
public:
    void InitPopup(WWWGetWorldRanking& request);  // that has been answered
    void Message(UIButton& button) override;
};
