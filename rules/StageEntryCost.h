#pragma once

#include <cstdint>

#include "rules/EventBuffManager.h"

class AccountFunctions;
class StageProgress;

// The price for entering a stage, in the item that the stage requires.
struct StageEntryCost {
    int64_t value = 0;
    int64_t beforeModifiers = 0;   // the same without the player's modifiers
    bool isClearDiscount = false;  // reduced because the stage was cleared before
    bool isHotTime = false;

    static StageEntryCost Get(const DesignStageData& designStage, const EventBuffManager::Groups& groups,
                              const EventBuffManager::Party& party, const StageProgress& stages,
                              const AccountFunctions& modifiers);
};
