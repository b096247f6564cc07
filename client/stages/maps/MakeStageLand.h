#pragma once

#include "client/stages/maps/MakeStage.h"

// A map that the player drags and pinches: the row's background is its sky, the row's template the land below it, and
// the stages stand at the places of their rows.
class MakeStageLand : public MakeStage {
public:
    void Init(int worldId) override;

protected:
    virtual SceneObject& SetupStage(const DesignStageData& designStage, SceneObject& mapRoot) = 0;
    void FocusStage() override;

    SceneObject& StageRoot() const;
};
