#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

#include "protocol/owned/Party.h"
#include "protocol/progress/ClientSave.h"

// What the player's rules ask of the connection and of the rooms above, where their tests listen in. Each room fills in
// its own when the program starts; calling one that nobody has filled throws.
struct PlayerHooks {
    // Requests
    std::function<void(const std::vector<ClientSave>&)> saveClientSaves;
    std::function<void(const Party&)> setParty;  // the one in use, changed
    std::function<void()> getLastStorage;        // the newest mails, for their marks
    std::function<void()> checkDailyMission;     // the login day of the passes
    std::function<bool()> isSpecialMissionProgressPending;

    // The rooms above forget the player, too, before the next login.
    std::vector<std::function<void()>> forget;

    // Windows
    std::function<void(int64_t exp)> showLevelUp;  // in the main scene only
    // The party window edits a copy: whether that has the character, or none while the window is closed.
    std::function<std::optional<bool>(int64_t idx)> isInEditedParty;

    static PlayerHooks& Get();
};
