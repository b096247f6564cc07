#include "client/services/analytics/AdjustIntegration.h"

#include <fmt/format.h>

#include "base/Log.h"
#include "base/program/Settings.h"
#include "base/time/Clock.h"
#include "client/services/StoreIapHandler.h"
#include "client/services/analytics/AnalyticsEvent.h"

namespace {

void LogIfKnown(std::string_view prefix, const std::string& value) {
    if (!value.empty()) Log::Normal(std::string(prefix) + value);
}

void LogOutcome(std::string_view headline, const Attribution::Outcome& outcome) {
    Log::Normal(headline);
    LogIfKnown("Adjust Message: ", outcome.message);
    LogIfKnown("Adjust Timestamp: ", outcome.timestamp);
}

}  // namespace

void AdjustIntegration::Initialize() {
    Attribution::Instance().Start({.appToken = Settings::Get("ADJUST_APP_TOKEN"),
                                   .isProduction = true,
                                   .logLevel = Attribution::LogLevel::Error,
                                   .sendsInBackground = true,
                                   .opensDeferredDeeplinks = true,
                                   .tracksPreinstall = false,
                                   .eventSuccess = {this, &AdjustIntegration::EventSuccessCallback},
                                   .eventFailure = {this, &AdjustIntegration::EventFailureCallback},
                                   .sessionSuccess = {this, &AdjustIntegration::SessionSuccessCallback},
                                   .sessionFailure = {this, &AdjustIntegration::SessionFailureCallback},
                                   .deferredDeeplink = {this, &AdjustIntegration::DeferredDeeplinkCallback},
                                   .attributionChanged = {this, &AdjustIntegration::AttributionChangedCallback}});
    Log::Normal("Start Adjust");
    initialize = true;
}

void AdjustIntegration::StartSession() {
    if (initialize) Attribution::Instance().SetEnabled(true);
}

void AdjustIntegration::StopSession() {
    if (initialize) Attribution::Instance().SetEnabled(false);
}

void AdjustIntegration::LogAnalyticsEvent(const AnalyticsEvent& event) {
    Attribution::Instance().Track(Attribution::Event{event.adjustEventName, event.Parameters()});
    Log::Normal("Adjust event tracked");
}

void AdjustIntegration::LogTransaction(const std::string& productId, const std::string& transactionId) {
    auto* product = StoreIapHandler::Instance().GetProduct(productId);
    if (!initialize || !product) return;
    Attribution::Instance().Track(Attribution::Event{.token = Settings::Get("ADJUST_REVENUE_TOKEN"),
                                                     .revenue = product->localizedPrice.ToDouble(),
                                                     .currency = product->isoCurrencyCode,
                                                     .transactionId = transactionId});
    Log::Normal("Adjust LogTransaction " + productId);
}

void AdjustIntegration::UpdateADID() {
    const DateTime now = Clock::UtcNow();
    if (!initialize || now - _lastUpdateTimeAdid < TimeSpan::FromSeconds(10)) return;
    _lastUpdateTimeAdid = now;
    Attribution::Instance().GetAdid({this, &AdjustIntegration::TakeAdid});
}

const std::string& AdjustIntegration::GetADID() {
    if (_adid.empty()) UpdateADID();
    return _adid;
}

void AdjustIntegration::TakeAdid(const std::string& adid) {
    if (!adid.empty()) _adid = adid;
}

void AdjustIntegration::EventSuccessCallback(Outcome outcome) {
    LogOutcome("Adjust Event tracked successfully!", outcome);
}

void AdjustIntegration::EventFailureCallback(Outcome outcome) {
    LogOutcome("Adjust Event tracking failed!", outcome);
    Log::Normal(fmt::format("WillRetry: {}", outcome.willRetry));
}

void AdjustIntegration::SessionSuccessCallback(Outcome outcome) {
    LogOutcome("Adjust Session tracked successfully!", outcome);
    TakeAdid(outcome.adid);
}

void AdjustIntegration::SessionFailureCallback(Outcome outcome) {
    LogOutcome("Adjust Session tracking failed!", outcome);
    TakeAdid(outcome.adid);
    Log::Normal(fmt::format("Adjust WillRetry: {}", outcome.willRetry));
}

void AdjustIntegration::DeferredDeeplinkCallback(const std::string& url) {
    Log::Normal("Adjust Deferred deeplink reported!");
    Log::Normal(url.empty() ? "Adjust Deeplink URL is null!" : "Adjust Deeplink URL: " + url);
}

void AdjustIntegration::AttributionChangedCallback(const Attribution::Source& source) {
    Log::Normal("Adjust Attribution changed!");
    LogIfKnown("Adjust Tracker name: ", source.trackerName);
    LogIfKnown("Adjust Network: ", source.network);
    LogIfKnown("Adjust Campaign: ", source.campaign);
    LogIfKnown("Adjust Adgroup: ", source.adgroup);
    LogIfKnown("Adjust Creative: ", source.creative);
    LogIfKnown("Adjust Click label: ", source.clickLabel);
}
