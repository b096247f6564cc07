#pragma once

#include "client/frame/windows/PopupManager.h"

// Blocks the player's input while one slot after the other is engraved.
class PopupCharacterEnchant_EngraveAll_Ing : public PopupBase {
public:
    static void Show() {
        auto& popups = PopupManager::Instance();
        if (!popups.IsOpenPopup<PopupCharacterEnchant_EngraveAll_Ing>())
            popups.Show<PopupCharacterEnchant_EngraveAll_Ing>();
    }
    static void Close() { PopupManager::Instance().Close<PopupCharacterEnchant_EngraveAll_Ing>(); }
};
