#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/stages/StageKeys.h"

struct DesignWorldData;

// The gate to all worlds except the normal ones. It opens a world's map or, for an event, its stage window.
class PopupWorldDungeonGate : public PopupBase {
public:
    void InitPopup(StageId returnStageId = StageId::None);  // the stage that the player returns from
    void Message(UIButton& button) override;

private:
    void MakeTab();
    void ChangeTab(int category);
    void AddWorld(const DesignWorldData& world, SceneObject& grid);
    void SelectWorld(const DesignWorldData& world);
};
