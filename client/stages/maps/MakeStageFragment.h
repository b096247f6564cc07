#pragma once

#include <deque>

#include "client/stages/maps/MakeStage.h"

// A board of tiles that open along branches. Clearing a tile can close others for good, or reveal hidden ones.
class MakeStageFragment : public MakeStage {
public:
    void Init(int worldId) override;
    bool UpdateStage(const DesignStageData& designStage, SceneObject& tile) override;

protected:
    bool IsReachable(const DesignStageData& designStage) const override;
    void FocusStage() override;

private:
    bool HoldBack(const DesignStageData& designStage);
    void SetupStage(const DesignStageData& designStage);
    void UpdateWorld();
    void OpenHiddenStage();
    void CloseStageEffect();

    Ref<SceneObject> _root;
    Vec2 _tileSize;
    std::deque<StageNumber> _hiddenStageQueue;  // hidden stages that are due to appear
};
