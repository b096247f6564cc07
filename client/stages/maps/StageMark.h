#pragma once

class SceneObject;
struct DesignStageData;

// A stage on a world map (Prefab_Stage). It is a small disc, or a big mark if the stage has its own picture.
namespace StageMark {

enum class Map { Land, Flat };

void Setup(SceneObject& mark, const DesignStageData& designStage);
bool Draw(SceneObject& mark, const DesignStageData& designStage, Map map);  // true if it is the next one to play
// Shows the party's leader running on the mark, facing the next stage. A neighbouring mark may be null.
void ShowRunner(SceneObject& mark, const SceneObject* before, const SceneObject* after);
void ShowTutorial(SceneObject& firstMark, int worldId);

}  // namespace StageMark
