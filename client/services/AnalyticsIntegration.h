#pragma once

#include <string>
#include <string_view>

// Reports what happens in the game. Nobody waits for it, and nothing is reported before Initialize.
class AnalyticsIntegration {
public:
    static void Initialize();

    static void LogUserId(const std::string& userId);
    static void LogLanguage(std::string_view language);
    static void LogLanguageOS(std::string_view locale);
    static void LogComplete(std::string_view name);  // a step that every player takes once: "open", "patch"
    static void LogTimeOut(std::string_view request, int tries);  // one that is sent once more

private:
    static inline bool initialize = false;
};
