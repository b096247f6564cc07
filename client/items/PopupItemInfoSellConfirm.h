#pragma once

#include "client/frame/windows/PopupBase.h"

class PopupItem;

// Shows what a sale will bring, and asks for confirmation.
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
