#pragma once

#include "client/frame/windows/PopupBase.h"

class Battle;

// Before stages follow each other by themselves: a player without advertisements chooses which relics are raised for
// him.
class PopupStageAutoNext_Confirm : public PopupBase {
public:
    void InitPopup(Battle& battle);
    void Message(UIButton& button) override;

private:
    void Choose(int grade);
    void UpdateCheck();
    void Confirm();

    Ref<Battle> _battle;
    int _relicUpgradeAuto = 0;  // the grade that is raised; 0 for none
};
