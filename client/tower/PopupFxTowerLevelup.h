#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

struct DesignTowerData;

// Announces the tower's new level. If that level unlocks a skill, the skill is announced next.
class PopupFxTowerLevelup : public PopupBase {
public:
    void InitPopup(int designId);
    void Message(UIButton& button) override;

private:
    Row<DesignTowerData> _designTower;
};
