#pragma once

#include "protocol/requests/AckParam.h"

// Thrown by a handler that refuses: what it has changed is undone, and the client gets the code.
struct Refusal {
    AckParam::STATE state;
};

// For what the stored player must allow. Gives back what it tested, so that a look-up and its test are one line:
//     Tower tower = *Require(player.Find<Tower>());
template <class Condition>
Condition Require(Condition condition, AckParam::STATE state = AckParam::STATE_NOT_SYNC) {
    if (!condition) throw Refusal{state};
    return condition;
}

// For what no window can get wrong: a row that is there, a count within its range.
template <class Condition>
Condition RequireValid(Condition condition) {
    return Require(std::move(condition), AckParam::STATE_ERROR);
}
