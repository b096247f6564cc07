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

// What the maps and the windows of stages show in the same way.
namespace StageViews {

std::string NameOf(const DesignStageData& designStage);  // "Stage 12"

// Lists. Their entries are copies of a hidden pattern, named by an id.
SceneObject& AddEntry(const SceneObject& pattern, SceneObject& grid, int id);
SceneObject& AddTab(const SceneObject& pattern, SceneObject& grid, int id, int textId);
void Arrange(SceneObject& grid);          // and back to where its scroll view begins
void ScrollTo(const SceneObject& entry);  // a list that fits its view stays where it is

// Cards, in place of the holder's children. Items that do not exist get none.
ItemCard* ShowCard(SceneObject& holder, int itemId, int64_t count);
void ShowCards(SceneObject& grid, const std::vector<ItemReward>& rewards);
void ShowMajorRewards(SceneObject& grid, const DesignWorldData& world);
bool ShowAllClearReward(SceneObject& holder, const DesignWorldData& world);  // false when there is none to win

// Figures, drawn just above the render target. The monster has the size for a tile of a map.
void ShowLeaderMonster(SceneObject& holder, const DesignStageData& designStage, UIWidget& renderTarget, int offset);
// The first of the party that the player still owns.
void ShowPartyLeader(SceneObject& holder, UIWidget& renderTarget, const char* animation, bool isFacingRight);

}  // namespace StageViews
