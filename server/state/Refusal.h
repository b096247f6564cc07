#pragma once

#include "protocol/requests/AckParam.h"

// Thrown by a handler to refuse a request. Its changes are undone, and the client gets the code.
struct Refusal {
    AckParam::STATE state;
};

// Refuses the request if the player's stored state doesn't allow it. Returns the tested value, so that a look-up and
// its test fit on one line:
//     Tower tower = *Require(player.Find<Tower>());
template <class Condition>
Condition Require(Condition condition, AckParam::STATE state = AckParam::STATE_NOT_SYNC) {
    if (!condition) throw Refusal{state};
    return condition;
}

// For conditions that every window of the game meets: a row exists, or a count is within its range.
template <class Condition>
Condition RequireValid(Condition condition) {
    return Require(std::move(condition), AckParam::STATE_ERROR);
}
