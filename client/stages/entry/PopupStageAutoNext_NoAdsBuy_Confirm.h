#pragma once

#include "client/frame/windows/PopupBase.h"

class Battle;

// Shown before the game starts to advance from stage to stage by itself. Relics are only raised on the way if the
// player has paid to remove advertisements. They can do that now, or start without it.
class PopupStageAutoNext_NoAdsBuy_Confirm : public PopupBase {
public:
    void InitPopup(Battle& battle);
    void Message(UIButton& button) override;

private:
    void Buy();
    void Start();

    Ref<Battle> _battle;
};
