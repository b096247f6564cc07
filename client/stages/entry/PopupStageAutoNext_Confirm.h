#pragma once

#include "client/frame/windows/PopupBase.h"

class Battle;

// Shown before the game starts to advance from stage to stage by itself, to a player who has paid to remove
// advertisements. They choose which relics are raised automatically.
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
