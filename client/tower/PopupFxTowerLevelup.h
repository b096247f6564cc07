#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

struct DesignTowerData;

// The tower has risen. A skill that comes with its new level is announced next.
class PopupFxTowerLevelup : public PopupBase {
public:
    void InitPopup(int designId);
    void Message(UIButton& button) override;

private:
    Row<DesignTowerData> _designTower;
};
