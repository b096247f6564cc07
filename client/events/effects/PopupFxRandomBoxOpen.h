#pragma once

#include "client/frame/windows/PopupBase.h"

struct ItemReward;
struct SpriteData;

// What was in the box that the player has chosen in an event.
class PopupFxRandomBoxOpen : public PopupBase {
public:
    void InitPopup(const SpriteData& box, const ItemReward& reward);  // a box without a folder looks like a chest
    void Message(UIButton& button) override;
};
