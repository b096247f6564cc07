#pragma once

#include <string>
#include <string_view>

#include "engine/objects/Component.h"

// Reminders that the phone shows while the game is closed.
class Notifications {
public:
    struct Delay {
        int64_t hours, minutes, seconds;
    };

    static void Initialize();
    static void Send(std::string_view title, std::string_view text, Delay delay);
    static void CancelAll();
    static void RequestPermission(const Callback<void(bool hasPermission, const std::string& message)>& answer);
};
