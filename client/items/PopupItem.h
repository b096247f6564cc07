#pragma once

#include "base/OrderedMap.h"
#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

class ItemList;
struct EventBuffGroup;
struct Item;

// The player's items. A tap tells what one is or, in sell mode, chooses it for sale.
class PopupItem : public PopupBase {
public:
    // What the choice would bring. Summon stones are summed apart, as they may be paid in something else.
    struct Sale {
        int64_t gold = 0, other = 0;
        int otherItem = 0;
        bool hasBonus = false;
    };

    void InitPopup();
    void SetSellInfo(const Item& item, int64_t count);  // 0 takes it out of the choice
    Sale GetSale() const;
    void ConfirmSell();
    void SuccessSell();
    void EndConfirm();  // the last question is closed, whatever the answer was

    void Message(UIButton& button) override;
    void UpdateItem() override;
    void UpdateEventBuff() override;
    void PopupCloseCall() override;

private:
    void SelectItem(UIButton& button, Shared<Item> item);
    void SellMode();  // on, or off again
    void ShowHotTime();
    void UpdateSellInfo();
    void AskToSell();
    void SellSpareStones();

    Ref<ItemList> _itemList;
    std::vector<Shared<EventBuffGroup>> _buffGroupList;
    OrderedMap<int, int64_t> _sellInfo;  // the choice: how many of each item
    bool _isSellMode = false;
};
