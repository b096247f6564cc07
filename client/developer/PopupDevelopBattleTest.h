#pragma once

#include "client/frame/windows/PopupBase.h"

class Battle;
class BattleObjectBase;

// For developers: pauses the battle and applies any skill function to one unit.
class PopupDevelopBattleTest : public PopupBase {
public:
    void InitPopup(Battle& battle);
    void Message(UIButton& button) override;

private:
    void AddBuff(BattleObjectBase& unit);
    void Leave();

    Ref<Battle> _battle;
};
