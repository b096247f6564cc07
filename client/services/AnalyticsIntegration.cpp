#include "client/services/AnalyticsIntegration.h"

#include "base/GameClock.h"
#include "client/connection/WebConnector.h"
#include "client/core/Option.h"
#include "client/core/SupportLanguageList.h"
#include "client/player/Global.h"
#include "phone/Analytics.h"

namespace {

constexpr std::string_view dateFormat = "yyyy-MM-dd";

}  // namespace

void AnalyticsIntegration::Initialize() {
    initialize = true;
}

void AnalyticsIntegration::LogUserId(const std::string& userId) {
    if (initialize) Analytics::SetUserId(userId);
}

void AnalyticsIntegration::LogLanguage(std::string_view language) {
    if (initialize) Analytics::SetUserProperty("language", language);
}

void AnalyticsIntegration::LogLanguageOS(std::string_view locale) {
    if (initialize) Analytics::SetUserProperty("languageOS", locale);
}

// What testers do would spoil the numbers.
void AnalyticsIntegration::LogComplete(std::string_view name) {
    if (!initialize || WebConnector::_accountPermission > accountPermission::ACCOUNT_USER) return;
    const std::string today = Util::GetCurrentTime().ToString(dateFormat);
    const std::string installed = Option::GetOption(Option::OptionType::FirstOpenDateTime, today);
    Analytics::Log(fmt::format("i_{}_complete", name), {{"install_date", installed}, {"log_date", today}});
}

void AnalyticsIntegration::LogTimeOut(std::string_view request, int tries) {
    if (!initialize) return;
    Analytics::Log("timeout_retry", {{"user_code", Global::Instance()._User.GetUserCode()},
                                     {"locale", SupportLanguageList::GetLocale()},
                                     {"request_type", request},
                                     {"request_count", std::to_string(tries)}});
}
