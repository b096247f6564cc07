#pragma once

#include <string_view>

#include "engine/objects/SingleComponent.h"

// Tags the crash reports of the external service. Does nothing until FirebaseManager is ready.
class FirebaseCrashReportIntegration : public Component {
public:
    void LogUserId(std::string_view userId);
    void SetCustomKey(std::string_view key, std::string_view value);
};

// Tags crash reports with the user who was playing. The engine's own reports always get these tags.
class CrashReportIntegration : public Persistent<CrashReportIntegration> {
public:
    void Initialize();
    void LogUserId(std::string_view userId);
    void LogUserPermission(std::string_view permission);

private:
    Ref<FirebaseCrashReportIntegration> firebaseCrashReport;  // null before Initialize
};
