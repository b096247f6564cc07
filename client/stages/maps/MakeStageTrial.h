#pragma once

#include "client/stages/maps/MakeStageLand.h"

// A map of trials, which can be fought in any order. Each trial shows its monster until the player has beaten it, and
// then the relic won there.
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
    bool IsNext(const DesignStageData& designStage) const;  // whether this is the first unbeaten trial
};
