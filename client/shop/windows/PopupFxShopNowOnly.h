#pragma once

#include "client/frame/windows/PopupBase.h"

// Presents the offers that have just started, and closes by itself. Nothing can be bought here.
class PopupFxShopNowOnly : public PopupBase {
public:
    void InitPopup();
    void Message(UIButton&) override {}

private:
    void AnimationEnd(SceneObject& popup);
};
