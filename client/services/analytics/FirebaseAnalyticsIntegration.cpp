#include "client/services/analytics/FirebaseAnalyticsIntegration.h"

#include "base/Log.h"
#include "base/numbers/Decimal.h"
#include "client/services/FirebaseManager.h"
#include "client/services/analytics/AnalyticsEvent.h"
#include "phone/Analytics.h"

namespace {

// The reports expect the literal text "usercode". It isn't a placeholder for the player's code.
void LogAd(std::string_view name, const std::string& adPlatform, const std::string& adType) {
    Analytics::Log(name, {{"user_code", "usercode"}, {"adPlatform", adPlatform}, {"adType", adType}});
}

}  // namespace

bool FirebaseAnalyticsIntegration::initialize() {
    return FirebaseManager::Instance().IsInit();
}

void FirebaseAnalyticsIntegration::LogEvent(std::string_view category, const EventParameters& parameters) {
    if (initialize()) Analytics::Log(category, parameters);
}

void FirebaseAnalyticsIntegration::LogEvent(Text category, Text action, Text label, int64_t value) {
    LogEvent(category, {{"action", action}, {"label", label}, {"value", value}});
}

void FirebaseAnalyticsIntegration::LogFirstTimeExperience(Text name) {
    LogEvent("FirstTimeExperience", {{"action", name}});
}

void FirebaseAnalyticsIntegration::LogRetention(Text name) {
    LogEvent("Retention", {{"action", name}});
}

void FirebaseAnalyticsIntegration::LogRetention(Text name, Text param) {
    LogEvent("Retention", {{"action", name}, {"label", param}});
}

void FirebaseAnalyticsIntegration::LogCustomCohort(int type, Text filterName) {
    LogEvent("Cohort", {{"action", std::to_string(type)}, {"label", filterName}});
}

void FirebaseAnalyticsIntegration::LogTiming(Text category, int64_t interval) {
    LogEvent(category, {{"interval", interval}});
}

void FirebaseAnalyticsIntegration::LogTiming(Text category, int64_t interval, Text name) {
    LogEvent(category, {{"interval", interval}, {"name", name}});
}

void FirebaseAnalyticsIntegration::LogTiming(Text category, int64_t interval, Text name, Text label) {
    LogEvent(category, {{"interval", interval}, {"name", name}, {"label", label}});
}

void FirebaseAnalyticsIntegration::LogTransaction(Text productId, const Decimal& price, eCurrency currency,
                                                  Text receipt, Text signature, Text transactionId) {
    LogEvent("in_app_purchase2", {{"productionId", productId},
                                  {"price", price.ToDouble()},
                                  {"currency", std::string(EnumName(currency))},
                                  {"receipt", receipt},
                                  {"signature", signature},
                                  {"transactionId", transactionId}});
}

void FirebaseAnalyticsIntegration::LogItem(Text name, Text sku, Text category, const Decimal& price, int64_t quantity,
                                           eCurrency currency, Text signature) {
    LogEvent("buyItem", {{"name", name},
                         {"sku", sku},
                         {"category", category},
                         {"price", price.ToDouble()},
                         {"quantity", quantity},
                         {"currency", std::string(EnumName(currency))},
                         {"signature", signature}});
}

void FirebaseAnalyticsIntegration::LogAnalyticsEvent(const AnalyticsEvent& event) {
    Analytics::Log(event.firebaseEventName, event.Parameters());
    Log::Normal("FirebaseLog_" + event.firebaseEventName);
}

void FirebaseAnalyticsIntegration::LogAdShowEvent(Text adPlatform, Text adType) {
    LogAd("AdShowEvent", adPlatform, adType);
}

void FirebaseAnalyticsIntegration::LogAdClickEvent(Text adPlatform, Text adType) {
    LogAd("AdClickEvent", adPlatform, adType);
}

void FirebaseAnalyticsIntegration::LogUserId(Text userId) {
    if (initialize()) Analytics::SetUserId(userId);
}

void FirebaseAnalyticsIntegration::SetProperty(std::string_view name, std::string_view value) {
    if (initialize())
        Analytics::SetUserProperty(name, value);
    else
        _earlyProperties[std::string(name)] = value;
}

void FirebaseAnalyticsIntegration::Update() {
    if (_earlyProperties.empty() || !initialize()) return;
    for (auto& [name, value] : std::exchange(_earlyProperties, {})) Analytics::SetUserProperty(name, value);
}
