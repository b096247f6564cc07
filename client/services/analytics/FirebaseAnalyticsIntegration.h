#pragma once

#include "base/OrderedMap.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/services/analytics/EventReporter.h"

// The reporter that gets most events. It is ready as soon as FirebaseManager is.
class FirebaseAnalyticsIntegration : public EventReporter {
public:
    using Text = const std::string&;
    using eCurrency = AnalyticsIntegration::eCurrency;

    static bool initialize();

    void LogEvent(std::string_view category, const EventParameters& parameters) override;
    void LogEvent(Text category, Text action, Text label, int64_t value);
    void LogFirstTimeExperience(Text name);
    void LogRetention(Text name);
    void LogRetention(Text name, Text param);
    void LogCustomCohort(int type, Text filterName);
    void LogTiming(Text category, int64_t interval);
    void LogTiming(Text category, int64_t interval, Text name);
    void LogTiming(Text category, int64_t interval, Text name, Text label);
    void LogTransaction(Text productId, const Decimal& price, eCurrency currency, Text receipt, Text signature,
                        Text transactionId);
    void LogItem(Text name, Text sku, Text category, const Decimal& price, int64_t quantity, eCurrency currency,
                 Text signature);

    // LogAnalyticsEvent, LogAdShowEvent and LogAdClickEvent also send while FirebaseManager isn't ready.
    void LogAnalyticsEvent(const AnalyticsEvent& event);
    void LogAdShowEvent(Text adPlatform, Text adType);
    void LogAdClickEvent(Text adPlatform, Text adType);

    void LogUserId(Text userId);
    void LogLanguage(std::string_view language) { SetProperty("language", language); }
    void LogLanguageOS(std::string_view locale) { SetProperty("languageOS", locale); }
    void LogScreen(std::string_view title) { SetProperty("title", title); }
    void LogGender(char gender) { SetProperty("gender", std::string(1, gender)); }
    void LogBirthYear(int year) { SetProperty("birthYear", std::to_string(year)); }

    void Update() override;

private:
    void SetProperty(std::string_view name, std::string_view value);

    OrderedMap<std::string, std::string> _earlyProperties;  // set before FirebaseManager was ready; Update sends them
};
