#pragma once

#include <optional>

#include "client/stages/maps/MakeStage.h"

// A map that the player drags and pinches: the row's background is its sky, the row's template the land below it, and
// the stages stand at the places of their rows. What would come to stand behind the sign of the world or the menu folds
// away.
class MakeStageLand : public MakeStage {
public:
    void Init(int worldId) override;
    void Update() override;

protected:
    virtual SceneObject& SetupStage(const DesignStageData& designStage, SceneObject& mapRoot) = 0;
    void FocusStage() override;

    SceneObject& StageRoot() const;

private:
    // What stands on the land like a figure in a pop-up book.
    struct Standing {
        Ref<SceneObject> object;
        Vec2 scale;
        float height, depth;     // above its place, and below
        float raised = unknown;  // 0 to 1

        static constexpr float unknown = -1;
    };

    void Stand(SceneObject& object, float height, float depth);
    float HeightOfStage() const;  // on the screen, for the one in focus

    std::vector<Standing> _standing;
    std::optional<float> _goalTop;  // of what stands at the end of the road
};
