#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/stages/StageKeys.h"

struct DesignWorldData;

// The gate to all worlds but the ordinary ones. It leads to a world's map or, for an event, right to its stage.
class PopupWorldDungeonGate : public PopupBase {
public:
    void InitPopup(StageId returnStageId = StageId::None);  // of the battle that the player comes back from
    void Message(UIButton& button) override;

private:
    void MakeTab();
    void ChangeTab(int category);
    void AddWorld(const DesignWorldData& world, SceneObject& grid);
    void SelectWorld(const DesignWorldData& world);
};
