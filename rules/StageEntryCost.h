#pragma once

#include <cstdint>

#include "rules/EventBuffManager.h"

class AccountFunctions;
class StageProgress;

// What a run of a stage costs the player, in the item that the stage asks for.
struct StageEntryCost {
    int64_t value = 0;
    int64_t withoutFunctions = 0;  // before the player's modifiers
    bool isClearDiscount = false;  // cheaper, for the stage was cleared before
    bool isHotTime = false;

    static StageEntryCost Get(const DesignStageData& designStage, const EventBuffManager::Groups& groups,
                              const EventBuffManager::Party& party, const StageProgress& stages,
                              const AccountFunctions& modifiers);
};
