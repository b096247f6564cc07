#pragma once

#include "client/stages/maps/MakeStage.h"

// A flat world. Its row names a template whose children are the stages, named by their numbers.
class MakeStageWorld2D : public MakeStage {
public:
    void Init(int worldId) override;
    bool UpdateStage(const DesignStageData& designStage, SceneObject& stageObj) override;
    void UpdateRunSpine() override { ShowRunner(); }
    void FocusStage() override;
};
