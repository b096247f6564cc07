#pragma once

#include <utility>

#include "base/OrderedMap.h"
#include "engine/objects/Ref.h"
#include "tables/stages/StageKeys.h"

class SceneObject;
struct DesignStageData;
struct DesignWorldData;

// The floors of a tower, on its map and in the window of an event's tower.
namespace TowerFloors {

// The lowest and the highest floor that are shown round the player's.
std::pair<int, int> Range(int lastFloor, int floorCount);

// Fills "Tower" and "Info" below the root. The floors come from the top down, named by their ids, and are not drawn
// yet.
OrderedMap<StageNumber, Ref<SceneObject>> Build(SceneObject& root, const DesignWorldData& world);
bool Draw(SceneObject& floor, const DesignStageData& designStage);  // true for the one to play next

}  // namespace TowerFloors
