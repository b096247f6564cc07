#pragma once

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

struct Item;

// What an item is. From the inventory, summon stones are turned into their character here.
class PopupItemInfoNormal : public PopupBase {
public:
    void InitPopup(Shared<Item> item);
    void InitPopupSummon(Shared<Item> item);  // the same; a summon stone can be used
    void Message(UIButton& button) override;

private:
    void Use();

    Shared<Item> _item;
};
