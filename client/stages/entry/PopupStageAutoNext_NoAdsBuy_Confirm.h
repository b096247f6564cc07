#pragma once

#include "client/frame/windows/PopupBase.h"

class Battle;

// Before stages follow each other by themselves: relics are raised on the way only for who has bought off the
// advertisements. He may do that now, or start without.
class PopupStageAutoNext_NoAdsBuy_Confirm : public PopupBase {
public:
    void InitPopup(Battle& battle);
    void Message(UIButton& button) override;

private:
    void Buy();
    void Start();

    Ref<Battle> _battle;
};
