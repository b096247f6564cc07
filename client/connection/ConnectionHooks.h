#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

struct ConnectAck;
struct IntegrationAck;
struct IntegrationReq;
struct NoticeInfo;

// What the connection asks of the rooms above. Each fills in its own when the program starts; until then nothing is
// shown or reported.
struct ConnectionHooks {
    // Windows
    std::function<void(const std::string& text)> showToast = [](auto&) {};  // for a second, at the top
    std::function<void(const std::string& text, const std::string& notice)> showMaintenance = [](auto&, auto&) {};
    std::function<void(const std::vector<NoticeInfo>&)> showNotices = [](auto&) {};  // those not shown yet
    // Who has no account of a platform is asked once whether to link one, and goes on from there by himself.
    std::function<bool()> offerPlatformLogin = [] { return false; };  // false: he has answered before
    // An account was linked, or belongs to another player: _result says which.
    std::function<void(const IntegrationReq&, const IntegrationAck&)> showIntegration = [](auto&, auto&) {};

    // Services
    std::function<std::string()> adId = [] { return std::string(); };
    std::function<void(std::string_view request, int tries)> logTimeOut = [](auto, auto) {};
    std::vector<std::function<void(const ConnectAck&)>> loggedIn;  // the player's record is in Global by then
    std::vector<std::function<void()>> accountDeleted;             // what the device still holds of him goes

    static ConnectionHooks& Get();
};
