#pragma once

#include "client/stages/maps/MakeStageLand.h"

// An ordinary world: its stages lie along a road, which is lit as far as the player has come.
class MakeStageWorld : public MakeStageLand {
public:
    void Init(int worldId) override;
    bool UpdateStage(const DesignStageData& designStage, SceneObject& stageObj) override;
    void UpdateRunSpine() override { ShowRunner(); }

protected:
    SceneObject& SetupStage(const DesignStageData& designStage, SceneObject& mapRoot) override;
    const char* CloseEffect(const DesignStageData& designStage) const override;
    const char* OpenEffect() const override { return nullptr; }

private:
    void LayRoad();
};
