#pragma once

#include "client/frame/windows/PopupBase.h"

struct ItemReward;
struct SpriteData;

// Shows what was in the box that the player bought in an event.
class PopupFxRandomBoxOpen : public PopupBase {
public:
    // Shows a chest if `box` names no folder.
    void InitPopup(const SpriteData& box, const ItemReward& reward);
    void Message(UIButton& button) override;
};
