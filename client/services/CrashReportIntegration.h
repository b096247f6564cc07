#pragma once

#include <string_view>

#include "engine/objects/SingleComponent.h"

// The service's side of the crash reports. It is ready when FirebaseManager is.
class FirebaseCrashReportIntegration : public Component {
public:
    void LogUserId(std::string_view userId);
    void SetCustomKey(std::string_view key, std::string_view value);
};

// Tags crash reports with who was playing. The engine's own reports learn it in any case.
class CrashReportIntegration : public Persistent<CrashReportIntegration> {
public:
    void Initialize();
    void LogUserId(std::string_view userId);
    void LogUserPermission(std::string_view permission);

private:
    Ref<FirebaseCrashReportIntegration> firebaseCrashReport;  // none before Initialize
};
