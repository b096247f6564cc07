#pragma once

#include "client/frame/windows/PopupBase.h"

// Presents the offers that have just begun, and closes by itself. Nothing is bought here.
class PopupFxShopNowOnly : public PopupBase {
public:
    void InitPopup();
    void Message(UIButton&) override {}

private:
    void AnimationEnd(SceneObject& popup);
};
