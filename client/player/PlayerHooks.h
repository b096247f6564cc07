#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

#include "protocol/owned/Party.h"
#include "protocol/progress/ClientSave.h"

// What the player's rules ask of the connection and of the rooms above. Each fills in its own when the program starts.
// Until then nothing is sent or shown, and the questions are answered with no.
struct PlayerHooks {
    // Requests
    std::function<void()> login = [] {};
    std::function<void()> stopConnector = [] {};
    std::function<void(const std::vector<ClientSave>&)> saveClientSaves = [](auto&) {};
    std::function<void(const Party&)> setParty = [](auto&) {};  // the one in use, changed
    std::function<void()> getLastStorage = [] {};               // the newest mails, for their marks
    std::function<void()> checkDailyMission = [] {};            // the login day of the passes
    std::function<bool()> isSpecialMissionProgressPending = [] { return false; };

    // The rooms above forget the player, too, before the next login.
    std::vector<std::function<void()>> forget;

    // Windows
    std::function<void(int64_t exp)> showLevelUp = [](auto) {};  // set while the main scene is shown
    // The party window edits a copy: whether that has the character, or none while the window is closed.
    std::function<std::optional<bool>(int64_t idx)> isInEditedParty = [](auto) { return std::nullopt; };
    std::function<bool()> isAdPlaying = [] { return false; };

    // When the player's own time in an event world began.
    std::function<std::optional<DateTime>(int worldId)> worldRegistration = [](auto) { return std::nullopt; };

    static PlayerHooks& Get();
};
