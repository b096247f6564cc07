#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "tables/reading/ItemReward.h"

class SceneObject;
struct GachaGroup;

// What the windows of the box office show in the same way.
namespace GachaView {

void ShowPullCount(SceneObject& root, std::string_view path, int64_t pulls);
// A Popup/Gacha/PullFace or, with a second cost, a MixedFace. What the player is short of turns red.
void ShowPull(SceneObject& button, int64_t pulls, const ItemReward& cost, const ItemReward& secondCost = {});
void ShowCost(SceneObject& line, const ItemReward& cost);

void ShowText(SceneObject& root, std::string_view path, int textId);  // nothing for 0
void ShowTimeLeft(SceneObject& tag, const GachaGroup& group);         // hidden while the end is far
void ShowNextStep(SceneObject& tag, const GachaGroup* group);         // hidden without one
std::string DescribeLimit(const GachaGroup& group);                   // how much of it is used up, in purchases

}  // namespace GachaView
