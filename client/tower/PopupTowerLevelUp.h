#pragma once

#include "client/frame/windows/PopupBase.h"
#include "client/tower/LevelUpView.h"

// Shows the player's tower as it is and one level higher, and leads to the tower's skills.
class PopupTowerLevelUp : public PopupBase {
public:
    void InitPopup();
    void UpdateStatus();
    void OnUpgrade();  // call after the tower has gained a level

    void Message(UIButton& button) override;
    void UpdateCharacter() override { UpdateStatus(); }
    void UpdateEventBuff() override;

private:
    void ShowNextLevel(const DesignTowerData& next);
    void LevelUp(UIButton& button);

    LevelUpView _levelUpView{EventBuff::type::tower_levelUp_price_down};
};
