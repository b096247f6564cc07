#include "client/services/InstallServices.h"

#include "client/connection/ConnectionHooks.h"
#include "client/player/Global.h"
#include "client/services/AnalyticsIntegration.h"
#include "phone/CrashReports.h"
#include "protocol/SessionRecords.h"

void InstallServices() {
    ConnectionHooks::Get().loggedIn.push_back([](const ConnectAck&) {
        const std::string userId = std::to_string(Global::Instance()._User._id);
        AnalyticsIntegration::LogUserId(userId);
        CrashReports::SetUserId(userId);
    });
}
