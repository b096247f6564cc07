#pragma once

#include "client/stages/maps/MakeStage.h"

// A tower with a stage on each floor.
class MakeStageTower : public MakeStage {
public:
    void Init(int worldId) override;
    bool UpdateStage(const DesignStageData& designStage, SceneObject& floor) override;

protected:
    void FocusStage() override;
    const char* OpenEffect() const override { return "Prefab_FX_StageClear_Tower"; }
};
