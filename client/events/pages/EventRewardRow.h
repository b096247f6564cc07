#pragma once

#include <string_view>

#include "engine/objects/Callback.h"

class SceneObject;
class UIButton;
struct ItemReward;

// One reward on an event page: its card and, next to it, a claim button, a "claimed" seal or a "not yet" sign.
namespace EventRewardRow {

enum class State { Waiting, Claimable, Taken };

inline State StateOf(bool isClaimable, bool isTaken) {
    return isTaken ? State::Taken : isClaimable ? State::Claimable : State::Waiting;
}

// Returns the child named after `number`. The first call creates it from the template.
SceneObject& Get(SceneObject& parent, int number, std::string_view prefabName, const ItemReward& reward);

// While the reward can be claimed, any press on the row claims it. Otherwise a press on its card describes the reward.
void Show(SceneObject& row, State state, std::string_view claimName, const Callback<void(UIButton&)>& claim);

}  // namespace EventRewardRow
