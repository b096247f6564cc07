#pragma once

#include <cstdint>
#include <string>
#include <vector>

class ItemCard;
class SceneObject;
class UIWidget;
struct DesignStageData;
struct DesignWorldData;
struct ItemReward;

// Display helpers shared by the maps and the stage windows.
namespace StageViews {

std::string NameOf(const DesignStageData& designStage);  // "Stage 12"

// Lists. Each entry is a copy of a hidden pattern object, named after its id.
SceneObject& AddEntry(const SceneObject& pattern, SceneObject& grid, int id);
SceneObject& AddTab(const SceneObject& pattern, SceneObject& grid, int id, int textId);
void Arrange(SceneObject& grid);          // also scrolls back to the start
void ScrollTo(const SceneObject& entry);  // does nothing if the whole list is visible

// Cards. They replace the holder's children. Items that don't exist get no card.
ItemCard* ShowCard(SceneObject& holder, int itemId, int64_t count);
void ShowCards(SceneObject& grid, const std::vector<ItemReward>& rewards);
void ShowMajorRewards(SceneObject& grid, const DesignWorldData& world);
bool ShowAllClearReward(SceneObject& holder, const DesignWorldData& world);  // false if there is none left to win

// Figures, drawn just above the render target. The monster is scaled to fit a map tile.
void ShowLeaderMonster(SceneObject& holder, const DesignStageData& designStage, UIWidget& renderTarget, int offset);
// Shows the first party member that the player still owns.
void ShowPartyLeader(SceneObject& holder, UIWidget& renderTarget, const char* animation, bool isFacingRight);

}  // namespace StageViews
