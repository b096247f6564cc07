#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

#include "protocol/owned/Party.h"
#include "protocol/progress/ClientSave.h"

// Functions that the code in player/ calls but other folders implement, because they send requests or open windows.
// Each folder installs its functions at startup, and tests install their own to observe the calls. Calling a function
// that isn't installed throws.
struct PlayerHooks {
    // Requests
    std::function<void(const std::vector<ClientSave>&)> saveClientSaves;
    std::function<void(const Party&)> setParty;  // sends the current party after a change
    std::function<void()> getLastStorage;        // gets the index of the newest mail, for the "new" marks
    std::function<void()> checkDailyMission;     // counts today's login for the passes
    std::function<bool()> isSpecialMissionProgressPending;

    // Called by Global::Init, so that other folders also clear the previous player's data.
    std::vector<std::function<void()>> forget;

    // Windows
    std::function<void(int64_t exp)> showLevelUp;  // does nothing outside the main scene
    // The party window edits a copy of the party. Returns whether the character is in that copy, or nothing while the
    // window is closed.
    std::function<std::optional<bool>(int64_t idx)> isInEditedParty;

    static PlayerHooks& Get();
};
