#pragma once

#include "client/stages/entry/StageEntryWindow.h"

// The tower of an event, which has no map: its floors, and below them the way into the one that is chosen.
class PopupStageInfo_EventTower : public StageEntryWindow {
public:
    void InitPopup(int worldId);
    void UpdateStageInfo();  // of the chosen floor
    void UpdateUI() override { UpdateStageInfo(); }

protected:
    void MoveWorldMap() override;

private:
    void Select(Row<DesignStageData> floor);
};
