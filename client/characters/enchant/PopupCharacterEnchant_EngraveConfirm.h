#pragma once

#include "client/frame/windows/PopupBase.h"
#include "rules/CharacterPrices.h"

// What engraving one slot takes, and whether its substitute may make up for what is lacking.
class PopupCharacterEnchant_EngraveConfirm : public PopupBase {
public:
    void InitPopup(Row<DesignCharacterEnchantData> row, int equipSlot);
    void Message(UIButton& button) override;

private:
    void UpdateView();
    void Confirm();
    void SwitchSubstitute();

    CharacterPrices::Slot _price;
};
