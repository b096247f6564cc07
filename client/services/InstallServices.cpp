#include "client/services/InstallServices.h"

#include "client/connection/ConnectionHooks.h"
#include "client/player/Global.h"
#include "client/services/AnalyticsIntegration.h"
#include "phone/CrashReports.h"
#include "phone/Notifications.h"
#include "protocol/requests/SessionRecords.h"

namespace {

void LoggedIn(const ConnectAck& ack) {
    const std::string userId = std::to_string(Global::Instance()._User._id);
    AnalyticsIntegration::LogUserId(userId);
    CrashReports::SetUserId(userId);
    CrashReports::SetUserPermission(
        fmt::format("{},{}", static_cast<int>(ack._accountPermission), EnumName(ack._accountPermission)));
}

}  // namespace

void InstallServices() {
    auto& connection = ConnectionHooks::Get();
    connection.logTimeOut = &AnalyticsIntegration::LogTimeOut;
    connection.loggedIn.push_back(&LoggedIn);
    connection.accountDeleted.push_back(&Notifications::CancelAll);
}
