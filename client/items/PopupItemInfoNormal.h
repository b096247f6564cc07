#pragma once

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

struct Item;

// Shows what an item is. When opened from the inventory, it can also turn summon stones into their character.
class PopupItemInfoNormal : public PopupBase {
public:
    void InitPopup(Shared<Item> item);
    void InitPopupSummon(Shared<Item> item);  // same, with a button to use summon stones
    void Message(UIButton& button) override;

private:
    void Use();

    Shared<Item> _item;
};
