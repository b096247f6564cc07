#pragma once

#include "client/stages/maps/MakeStageLand.h"

// Trials, to be fought in any order: each shows its monster until that is beaten, and then the relic that it gave.
class MakeStageTrial : public MakeStageLand {
public:
    bool UpdateStage(const DesignStageData& designStage, SceneObject& stageObj) override;
    void Select(StageId stageId) override;
    void ClearStage(StageId stageId) override;

protected:
    SceneObject& SetupStage(const DesignStageData& designStage, SceneObject& mapRoot) override;
    bool IsReachable(const DesignStageData&) const override { return true; }
    StageNumber DefaultFocus() const override { return StageNumber::None; }

private:
    bool IsNext(const DesignStageData& designStage) const;  // the first one that waits to be beaten
};
