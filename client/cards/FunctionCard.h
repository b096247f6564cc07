#pragma once

#include <cstdint>

class SceneObject;
struct DesignItemData;

// The round card of an item for use in a battle, shown before and during the battle. Its name is the item's id.
namespace FunctionCard {

SceneObject& Add(SceneObject& grid, const DesignItemData& item);  // not selected, and without a count

bool IsSelected(SceneObject& card);
void Select(SceneObject& card, bool isSelected);

void ShowCount(SceneObject& card, bool isShown);
void SetCount(SceneObject& card, int64_t count);

}  // namespace FunctionCard
