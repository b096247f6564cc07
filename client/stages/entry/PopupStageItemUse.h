#pragma once

#include "client/frame/windows/PopupBase.h"

// Describes a battle item that the player doesn't have, and leads to the shop that sells it.
class PopupStageItemUse : public PopupBase {
public:
    static void Open(int itemId);

    void InitPopup(int itemId);
    void Message(UIButton& button) override;

private:
    void GoShopping();

    int _itemId = 0;
};
