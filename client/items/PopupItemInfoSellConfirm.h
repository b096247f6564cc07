#pragma once

#include "client/frame/windows/PopupBase.h"

class PopupItem;

// What a sale will bring, before it is made.
class PopupItemInfoSellConfirm : public PopupBase {
public:
    void InitPopup(PopupItem& popupItem);
    void ChangeMsg(int languageId);
    void Message(UIButton& button) override;
    void PopupCloseCall() override;
    void UpdateEventBuff() override;

private:
    void ShowSale();

    Ref<PopupItem> _popupItem;
};
