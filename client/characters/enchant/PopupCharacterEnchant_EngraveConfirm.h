#pragma once

#include "client/frame/windows/PopupBase.h"
#include "rules/CharacterPrices.h"

// Shows what engraving one slot costs, and lets the player allow a substitute for missing material.
class PopupCharacterEnchant_EngraveConfirm : public PopupBase {
public:
    void InitPopup(Row<DesignCharacterEnchantData> row, int equipSlot);
    void Message(UIButton& button) override;

private:
    void UpdateView();
    void Confirm();
    void ToggleSubstitute();

    CharacterPrices::Slot _price;
};
