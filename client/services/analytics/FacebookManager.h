#pragma once

#include "client/services/AnalyticsIntegration.h"
#include "client/services/analytics/EventReporter.h"

// Reports app events. Events that come before its client has started are dropped.
class FacebookManager : public Persistent<FacebookManager, EventReporter> {
public:
    using Text = const std::string&;
    using FacebookInitDelegate = Callback<void()>;

    void InitFacebook(FacebookInitDelegate initDelegate = {});

    void LogEvent(std::string_view name, const EventParameters& parameters) override;
    void LogRetention(Text name);
    void LogRetention(Text name, Text param);
    void LogCustomCohort(int type, Text filterName) { LogRetention(std::to_string(type), filterName); }
    void LogFirstTimeExperience(Text name);
    void LogItem(const Decimal& price, Text signature);
    void LogTransaction(Text productId, const Decimal& price, AnalyticsIntegration::eCurrency currency);

    void DeepLinkCallback(Text raw);
    void Resumed() override;

private:
    void StartClient();
    void OnInitComplete();
    void EndInit() { _initDelegate(); }
    void OnHideGame(bool isGameShown);

    bool _isInitFacebook = false;
    FacebookInitDelegate _initDelegate;
};
