#pragma once

#include <string>

#include "base/time/DateTime.h"
#include "phone/Attribution.h"

struct AnalyticsEvent;

// Reports milestones and revenue for attribution, and keeps the advertising id that every request carries.
class AdjustIntegration : public Component {
public:
    void Initialize();
    void StartSession();
    void StopSession();

    void LogAnalyticsEvent(const AnalyticsEvent& event);
    void LogTransaction(const std::string& productId, const std::string& transactionId);  // revenue: the store's price

    void UpdateADID();             // requests the id, at most every ten seconds
    const std::string& GetADID();  // empty until the id has arrived

private:
    using Outcome = const Attribution::Outcome&;

    void EventSuccessCallback(Outcome outcome);
    void EventFailureCallback(Outcome outcome);
    void SessionSuccessCallback(Outcome outcome);
    void SessionFailureCallback(Outcome outcome);
    void DeferredDeeplinkCallback(const std::string& url);
    void AttributionChangedCallback(const Attribution::Source& source);
    void TakeAdid(const std::string& adid);

    bool initialize = false;
    std::string _adid;
    DateTime _lastUpdateTimeAdid = DateTime::MinValue;
};
