#pragma once

#include <optional>
#include <string>

#include "phone/EventParameters.h"
#include "phone/PhoneService.h"

// Tracks which advertisement brought a player to the game, and how much they spend.
class Attribution : public Persistent<Attribution, PhoneService> {
public:
    // The result of reporting an event or a session. Unknown members are empty.
    struct Outcome {
        std::string message, timestamp, adid;
        bool willRetry = false;
    };
    struct Source {
        std::string trackerName, network, campaign, adgroup, creative, clickLabel;
    };
    enum class LogLevel { Verbose, Info, Error };

    struct Config {
        std::string appToken;
        bool isProduction = false;
        LogLevel logLevel = LogLevel::Info;
        bool sendsInBackground = false, opensDeferredDeeplinks = false, tracksPreinstall = false;
        Callback<void(const Outcome&)> eventSuccess, eventFailure, sessionSuccess, sessionFailure;
        Callback<void(const std::string& url)> deferredDeeplink;
        Callback<void(const Source&)> attributionChanged;
    };

    struct Event {
        std::string token;
        EventParameters callbackParameters = {};
        std::optional<double> revenue = {};
        std::string currency = {}, transactionId = {};
    };
    struct AdRevenue {
        std::string source;
        double revenue;
        std::string currency, network, unit, placement;
    };

    void Start(Config config);
    void SetEnabled(bool isEnabled);
    void Track(const Event& event);
    void Track(const AdRevenue& revenue);
    void GetAdid(Callback<void(const std::string&)> answer);

private:
    Config _config;
};
