#pragma once

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

class UISlider;
struct Item;

// Asks how many items of a stack to sell.
class PopupItemInfoSell : public PopupBase {
public:
    void InitPopup(Shared<Item> item);
    void Message(UIButton& button) override;

private:
    void SliderChange();
    void StepTo(int64_t count);
    void SetCount(int64_t count);
    void Choose();

    Shared<Item> _item;
    Ref<UISlider> _countSlider;
    int64_t _sellCount = 1;
};
