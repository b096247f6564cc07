#pragma once

#include <array>
#include <string>

#include "engine/objects/Component.h"
#include "phone/EventParameters.h"

// Base of FirebaseAnalyticsIntegration and FacebookManager, with the events that both send.
class EventReporter : public Component {
public:
    struct Dates {
        std::string installDate, logDate;
    };
    using StageOptions = std::array<std::string, 4>;
    struct Placement {
        std::string option1, option3;
    };

    void LogComplete(const Dates& dates, std::string_view name);
    void LogBattleStagePlay(const Dates& dates, const StageOptions& options);
    void LogBattleStage(const Dates& dates, bool isWin, const StageOptions& options);
    void LogAdsInterstitial(const Dates& dates, const Placement& placement);
    void LogAdsReward(const Dates& dates, const Placement& placement);
    void LogAdsInterstitialShow(const Dates& dates, const Placement& placement, const std::string& state);
    void LogAdsRewardShow(const Dates& dates, const Placement& placement, const std::string& state);
    void LogTimeOutRetry(std::string_view reqType, int requestCount);

    // Events are dropped until the reporter is ready.
    virtual void LogEvent(std::string_view name, const EventParameters& parameters) = 0;

private:
    void LogDated(std::string_view name, const Dates& dates, const EventParameters& more);
    void LogStage(std::string_view name, const Dates& dates, const StageOptions& options);
    void LogOffer(std::string_view name, const Dates& dates, const Placement& placement);
    void LogShow(std::string_view name, const Dates& dates, const Placement& placement, const std::string& state);
};
