#include "client/services/CrashReportIntegration.h"

#include "client/services/FirebaseManager.h"
#include "phone/CrashReports.h"

void FirebaseCrashReportIntegration::LogUserId(std::string_view userId) {
    if (FirebaseManager::Instance().IsInit()) CrashReports::SetUserId(userId);
}

void FirebaseCrashReportIntegration::SetCustomKey(std::string_view key, std::string_view value) {
    if (FirebaseManager::Instance().IsInit()) CrashReports::SetCustomKey(key, value);
}

void CrashReportIntegration::Initialize() {
    firebaseCrashReport = Object().GetOrAdd<FirebaseCrashReportIntegration>();
}

void CrashReportIntegration::LogUserId(std::string_view userId) {
    CrashReports::SetUserMetadata("user_id", userId);
    if (firebaseCrashReport) firebaseCrashReport->LogUserId(userId);
}

void CrashReportIntegration::LogUserPermission(std::string_view permission) {
    CrashReports::SetUserMetadata("user_permission", permission);
}
