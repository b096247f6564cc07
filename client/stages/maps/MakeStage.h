#pragma once

#include "engine/objects/Component.h"
#include "tables/stages/StageKeys.h"

// The map of a world in the main scene.
class MakeStage : public Component {
public:
    // Makes, draws and focuses the map that the world's row asks for; none for a world without a map.
    static MakeStage* Build(int worldId, SceneObject& makeStageRoot);

    virtual void ClearStage(StageId stageId);
    void NextStage();
    void UpdateRunSpine();
    int GetCloseStageCount() const;
};
