#pragma once

class SceneObject;
struct DesignUpgradeData;

// The card of an upgrade, for the workshop and for PopupFxUpgrade.
namespace UpgradeCard {

SceneObject& Add(SceneObject& parent, const DesignUpgradeData& row);  // the card's name is the row's id
void Update(SceneObject& card, const DesignUpgradeData& row);         // updates the level and the "new" mark

int LevelOf(const DesignUpgradeData& row);  // the player's level, or 0 if they don't own it

}  // namespace UpgradeCard
