#pragma once

#include "client/stages/entry/StageEntryWindow.h"

// The window of an event's tower, which has no map. It shows the floors and, below them, the selected floor's reward,
// its price and the button that starts the battle.
class PopupStageInfo_EventTower : public StageEntryWindow {
public:
    void InitPopup(int worldId);
    void UpdateStageInfo();  // for the selected floor
    void UpdateUI() override { UpdateStageInfo(); }

protected:
    void MoveWorldMap() override;

private:
    void Select(Row<DesignStageData> floor);
};
