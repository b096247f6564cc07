#pragma once

class SceneObject;
struct DesignStageData;

// A stage on a world map, Prefab_Stage: a small disc or, with a picture of its own, a big mark.
namespace StageMark {

enum class Map { Land, Flat };

void Setup(SceneObject& mark, const DesignStageData& designStage);
bool Draw(SceneObject& mark, const DesignStageData& designStage, Map map);  // true for the one to play next
// The party's leader runs on it, towards where the next stage lies. A neighbour may be missing.
void ShowRunner(SceneObject& mark, const SceneObject* before, const SceneObject* after);
void ShowTutorial(SceneObject& firstMark, int worldId);

}  // namespace StageMark
