#pragma once

#include "client/frame/windows/PopupBase.h"

class Battle;
class BattleObjectBase;

// For developers: holds the fight, and lets one unit suffer any function of a skill.
class PopupDevelopBattleTest : public PopupBase {
public:
    void InitPopup(Battle& battle);
    void Message(UIButton& button) override;

private:
    void AddBuff(BattleObjectBase& unit);
    void Leave();

    Ref<Battle> _battle;
};
