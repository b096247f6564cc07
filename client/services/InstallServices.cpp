#include "client/services/InstallServices.h"

#include "client/connection/ConnectionHooks.h"
#include "client/frame/widgets/LanguageApply.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/services/CrashReportIntegration.h"
#include "client/services/PushHandler.h"
#include "client/services/ads/AdmobUnitId.h"
#include "engine/objects/Template.h"
#include "phone/PhoneService.h"
#include "protocol/requests/SessionRecords.h"

namespace {

void LoggedIn(const ConnectAck& ack) {
    const std::string userId = std::to_string(Global::Instance()._User._id);
    AnalyticsIntegration::LogUserId(userId);
    auto& crashes = CrashReportIntegration::Instance();
    crashes.LogUserId(userId);
    crashes.LogUserPermission(
        fmt::format("{},{}", static_cast<int>(ack._accountPermission), EnumName(ack._accountPermission)));
    if (ack._bCreated) AnalyticsIntegration::CreateAccount();
}

}  // namespace

void InstallServices() {
    ComponentTypes::Add<AdmobUnitId>();

    auto& connection = ConnectionHooks::Get();
    connection.adId = &AnalyticsIntegration::GetAdid;
    connection.logTimeOut = &AnalyticsIntegration::LogTimeOut;
    connection.loggedIn.push_back(&LoggedIn);
    connection.accountDeleted.push_back([] { PushHandler::Instance().CancelAllLocalPush(); });
    PhoneTexts::get = &LanguageApply::TextOf;
    SceneDirector::logScreen = &AnalyticsIntegration::LogScreen;
}
