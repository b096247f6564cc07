#include "client/account/AccountRequests.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/services/CrashReportIntegration.h"
#include "client/services/FirebaseManager.h"
#include "client/services/InstallServices.h"
#include "support/client/PhoneFixture.h"

namespace {

using InstallServicesTest = PhoneFixture;

TEST_F(InstallServicesTest, PhoneServicesFollowTheAccount) {
    hooks.loggedIn.clear();
    hooks.accountDeleted.clear();
    InstallServices();
    FirebaseManager::Instance().Init();
    CrashReportIntegration::Instance().Initialize();
    AnalyticsIntegration::Initialize();
    Heard();

    answers["Connect"] = Frame(R"({"_result": 1, "_User": {"_id": 7}, "_accountPermission": 1})");
    Global::SetLoginID("secret login");
    Global::Instance().LoginToServer();
    EXPECT_EQ(Heard("crash"),
              "crash metadata user_id; crash reports know the user; crash metadata user_permission=1,ACCOUNT_TESTER");
    EXPECT_EQ(Last<ReqParam>()._adId.size(), 32);

    Start();
    WebConnector::Instance().Add<WWWResetAccount>().Req();
    EXPECT_EQ(Heard("reminders"), "reminders cancelled");

    Start();
    answers["GetNotice"] = "";
    WebConnector::Instance().Add<WWWGetNotice>().Req();
    Frame(150);
    EXPECT_NE(Heard().find("request_type=GetNoticeReq request_count=2"), std::string::npos);
}

}  // namespace
