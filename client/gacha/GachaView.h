#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "tables/reading/ItemReward.h"

class SceneObject;
struct GachaGroup;

// Functions for what several windows of the box office show in the same way.
namespace GachaView {

void ShowPullCount(SceneObject& root, std::string_view path, int64_t pulls);
// Fills in a button that is built like Popup/Gacha/PullFace or, for a second cost, like MixedFace. A cost that the
// player can't pay is red.
void ShowPull(SceneObject& button, int64_t pulls, const ItemReward& cost, const ItemReward& secondCost = {});
void ShowCost(SceneObject& line, const ItemReward& cost);

void ShowText(SceneObject& root, std::string_view path, int textId);  // clears the text for 0
void ShowTimeLeft(SceneObject& tag, const GachaGroup& group);         // hidden if the end is far off
void ShowNextStep(SceneObject& tag, const GachaGroup* group);         // hidden without a next step
std::string DescribeLimit(const GachaGroup& group);                   // how much of the limit is used up, in purchases

}  // namespace GachaView
