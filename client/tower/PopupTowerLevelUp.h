#pragma once

#include "client/frame/windows/PopupBase.h"
#include "client/tower/RiseView.h"

// The player's tower as it is and as it would be one level higher, and the way to its skills.
class PopupTowerLevelUp : public PopupBase {
public:
    void InitPopup();
    void UpdateStatus();
    void OnUpgrade();  // it has risen

    void Message(UIButton& button) override;
    void UpdateCharacter() override { UpdateStatus(); }
    void UpdateEventBuff() override;

private:
    void ShowNextLevel(const DesignTowerData& next);
    void LevelUp(UIButton& button);

    RiseView _rise{EventBuff::type::tower_levelUp_price_down};
};
