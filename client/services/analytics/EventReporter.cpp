#include "client/services/analytics/EventReporter.h"

#include "client/core/SupportLanguageList.h"
#include "client/player/Global.h"

void EventReporter::LogComplete(const Dates& dates, std::string_view name) {
    LogDated(fmt::format("i_{}_complete", name), dates, {});
}

void EventReporter::LogBattleStagePlay(const Dates& dates, const StageOptions& options) {
    LogStage("i_stage_play", dates, options);
}

void EventReporter::LogBattleStage(const Dates& dates, bool isWin, const StageOptions& options) {
    LogStage(isWin ? "i_stage_clear" : "i_stage_fail", dates, options);
}

void EventReporter::LogAdsInterstitial(const Dates& dates, const Placement& placement) {
    LogOffer("i_ad_interstitial", dates, placement);
}

void EventReporter::LogAdsReward(const Dates& dates, const Placement& placement) {
    LogOffer("i_ad_reward", dates, placement);
}

void EventReporter::LogAdsInterstitialShow(const Dates& dates, const Placement& placement, const std::string& state) {
    LogShow("c_ad_interstitial", dates, placement, state);
}

void EventReporter::LogAdsRewardShow(const Dates& dates, const Placement& placement, const std::string& state) {
    LogShow("c_ad_reward", dates, placement, state);
}

void EventReporter::LogTimeOutRetry(std::string_view reqType, int requestCount) {
    LogEvent("timeout_retry", {{"user_code", Global::Instance()._User.GetUserCode()},
                               {"locale", SupportLanguageList::GetLocale()},
                               {"request_type", std::string(reqType)},
                               {"request_count", requestCount}});
}

void EventReporter::LogDated(std::string_view name, const Dates& dates, const EventParameters& more) {
    EventParameters parameters{{"install_date", dates.installDate}, {"log_date", dates.logDate}};
    parameters.insert(parameters.end(), more.begin(), more.end());
    LogEvent(name, parameters);
}

void EventReporter::LogStage(std::string_view name, const Dates& dates, const StageOptions& options) {
    LogDated(name, dates,
             {{"option1", options[0]}, {"option2", options[1]}, {"option3", options[2]}, {"option4", options[3]}});
}

void EventReporter::LogOffer(std::string_view name, const Dates& dates, const Placement& placement) {
    LogDated(name, dates, {{"option1", placement.option1}, {"option3", placement.option3}});
}

void EventReporter::LogShow(std::string_view name, const Dates& dates, const Placement& placement,
                            const std::string& state) {
    LogDated(name, dates, {{"option1", placement.option1}, {"option2", state}, {"option3", placement.option3}});
}
