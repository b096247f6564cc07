#pragma once

#include <optional>

#include "client/stages/maps/MakeStage.h"

// A map that the player can drag and zoom. The world's row names the background, which is the sky, and the template of
// the land. The stages stand at the positions in their rows. Objects that would end up behind the world's sign or the
// menu fold away.
class MakeStageLand : public MakeStage {
public:
    void Init(int worldId) override;
    void Update() override;

protected:
    virtual SceneObject& SetupStage(const DesignStageData& designStage, SceneObject& mapRoot) = 0;
    void FocusStage() override;

    SceneObject& StageRoot() const;

private:
    // An object that stands on the land like a figure in a pop-up book.
    struct Cutout {
        Ref<SceneObject> object;
        Vec2 scale;
        float height, depth;     // how far the object reaches above and below its position
        float raised = unknown;  // from 0 (folded away) to 1 (upright)

        static constexpr float unknown = -1;
    };

    void AddCutout(SceneObject& object, float height, float depth);
    float HeightOfStage() const;  // the focused stage's y position on the screen

    std::vector<Cutout> _cutouts;
    std::optional<float> _goalTop;  // the top of the object at the end of the road
};
