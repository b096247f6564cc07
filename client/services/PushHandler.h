#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/objects/SingleComponent.h"

// Schedules the reminders that the phone shows while the game is closed, unless the player has switched them off.
class PushHandler : public Persistent<PushHandler> {
public:
    enum PushIdRange { RetentionPushStart = 100000, RetentionPushEnd = 200000 };
    using GameHandlerDelegate = Callback<void()>;

    void Initialize();

    // The id has no effect, because it isn't passed on to the phone.
    void AddLocalPush(int id, std::string_view title, std::string_view msg, int64_t second);
    void CancelAllLocalPush();

    void RequestPermission();
    void RegisterPush(GameHandlerDelegate handler);  // calls the handler at once
    void RegisterEnd();
    std::string GetDeviceToken() const { return _deviceToken.empty() ? "Unknown" : _deviceToken; }

private:
    void PermissionGranted(bool hasPermission, const std::string& message);

    bool _initialize = false;
    std::string _deviceToken;
    GameHandlerDelegate _delegate;
};
