#pragma once

#include "client/frame/windows/PopupBase.h"

// A battle item that the player lacks: what it does, and the way to where it is sold.
class PopupStageItemUse : public PopupBase {
public:
    static void Open(int itemId);

    void InitPopup(int itemId);
    void Message(UIButton& button) override;

private:
    void GoShopping();

    int _itemId = 0;
};
