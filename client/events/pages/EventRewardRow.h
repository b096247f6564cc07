#pragma once

#include <string_view>

#include "engine/objects/Callback.h"

class SceneObject;
class UIButton;
struct ItemReward;

// One reward on the page of an event: its card, and beside it a button, a seal, or the sign that it is yet to come.
namespace EventRewardRow {

enum class State { Waiting, Claimable, Taken };

inline State StateOf(bool isClaimable, bool isTaken) {
    return isTaken ? State::Taken : isClaimable ? State::Claimable : State::Waiting;
}

// The child of that number, which is made from the template when it is first asked for.
SceneObject& Get(SceneObject& parent, int number, std::string_view prefabName, const ItemReward& reward);

// While it can be claimed, every press claims it. At other times its card tells what the reward is.
void Show(SceneObject& row, State state, std::string_view claimName, const Callback<void(UIButton&)>& claim);

}  // namespace EventRewardRow
