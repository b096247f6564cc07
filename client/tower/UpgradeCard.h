#pragma once

class SceneObject;
struct DesignUpgradeData;

// The card of an upgrade, in the workshop's list and wherever else one is shown.
namespace UpgradeCard {

SceneObject& Add(SceneObject& parent, const DesignUpgradeData& row);  // named by the row's id
void Update(SceneObject& card, const DesignUpgradeData& row);         // its level, and whether it is new

int LevelOf(const DesignUpgradeData& row);  // that the player has; 0 before he owns it

}  // namespace UpgradeCard
