#pragma once

#include "client/frame/windows/PopupBase.h"

// Shown when the player has all pieces of a relic. Closing the window opens the list of relics, scrolled to this one.
class PopupFxRelicSetComplete : public PopupBase {
public:
    void InitPopup(int worldId, int relicId);
    void UpdateView();
    void Message(UIButton& button) override;

private:
    int _worldId = 0, _relicId = 0;
};
