#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

struct ConnectAck;
struct IntegrationAck;
struct IntegrationReq;
struct NoticeInfo;

// What the connection asks of the rooms above, where its tests listen in. Each room fills in its own when the program
// starts; calling one that nobody has filled throws.
struct ConnectionHooks {
    // Windows
    std::function<void(const std::string& text)> showToast;  // for a second, at the top
    std::function<void(const std::string& text, const std::string& notice)> showMaintenance;
    std::function<void(const std::vector<NoticeInfo>&)> showNotices;  // those not shown yet
    // Who has no account of a platform is asked once whether to link one, and goes on from there by himself.
    std::function<bool()> offerPlatformLogin;  // false: he has answered before
    // An account was linked, or belongs to another player: _result says which.
    std::function<void(const IntegrationReq&, const IntegrationAck&)> showIntegration;

    // Services
    std::function<std::string()> adId;
    std::function<void(std::string_view request, int tries)> logTimeOut;
    std::vector<std::function<void(const ConnectAck&)>> loggedIn;  // the player's record is in Global by then
    std::vector<std::function<void()>> accountDeleted;             // what the device still holds of him goes

    static ConnectionHooks& Get();
};
