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

// Returns the lowest and the highest floor to show. `lastFloor` is the last one that the player has cleared, or 1.
std::pair<int, int> Range(int lastFloor, int floorCount);

// Fills the root's children "Tower" and "Info". Returns the floors from top to bottom, named by their ids and not drawn
// yet.
OrderedMap<StageNumber, Ref<SceneObject>> Build(SceneObject& root, const DesignWorldData& world);
bool Draw(SceneObject& floor, const DesignStageData& designStage);  // true if it is the next one to play

}  // namespace TowerFloors
