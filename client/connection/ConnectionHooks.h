#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

struct ConnectAck;
struct IntegrationAck;
struct IntegrationReq;
struct NoticeInfo;

// Functions of higher layers that the connection calls. Each layer sets its own when the program starts, and tests
// replace them to listen in. Calling one that isn't set throws.
struct ConnectionHooks {
    // Hooks that open windows or show messages.
    std::function<void(const std::string& text)> showToast;  // shown for a second, at the top
    std::function<void(const std::string& text, const std::string& notice)> showMaintenance;
    std::function<void(const std::vector<NoticeInfo>&)> showNotices;  // shows the notices that haven't been shown yet
    // Asks players without a linked platform account whether to link one, and then leads on to the main scene. Returns
    // false without asking if they were already asked since the game started, or have chosen to play as a guest.
    std::function<bool()> offerPlatformLogin;
    // Called when a platform account has been linked or turned out to belong to another player; _result says which.
    std::function<void(const IntegrationReq&, const IntegrationAck&)> showIntegration;

    // Other hooks.
    std::function<std::string()> adId;
    std::function<void(std::string_view request, int tries)> logTimeOut;
    std::vector<std::function<void(const ConnectAck&)>> loggedIn;  // called when Global already has the player's record
    std::vector<std::function<void()>> accountDeleted;             // deletes what the device still has of the player

    static ConnectionHooks& Get();
};
