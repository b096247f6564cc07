#pragma once

#include "base/OrderedMap.h"
#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

class ItemList;
struct EventBuffGroup;
struct Item;

// The player's items. A tap shows what an item is or, in sell mode, selects it for sale.
class PopupItem : public PopupBase {
public:
    // What the selected items would bring. Summon stones are added up separately: their currency may be different.
    struct Sale {
        int64_t gold = 0, other = 0;
        int otherItem = 0;
        bool hasBonus = false;
    };

    void InitPopup();
    void SetSellInfo(const Item& item, int64_t count);  // 0 deselects the item
    Sale GetSale() const;
    void ConfirmSell();
    void SuccessSell();
    void EndConfirm();  // call when the confirmation window has closed, with or without a sale

    void Message(UIButton& button) override;
    void UpdateItem() override;
    void UpdateEventBuff() override;
    void PopupCloseCall() override;

private:
    void SelectItem(UIButton& button, Shared<Item> item);
    void SellMode();  // turns sell mode on or off
    void ShowHotTime();
    void UpdateSellInfo();
    void AskToSell();
    void SellSpareStones();

    Ref<ItemList> _itemList;
    std::vector<Shared<EventBuffGroup>> _buffGroupList;
    OrderedMap<int, int64_t> _sellInfo;  // the selected items: count by item id
    bool _isSellMode = false;
};
