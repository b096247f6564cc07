#include "client/services/InstallServices.h"

#include "base/Settings.h"
#include "client/account/AccountRequests.h"
#include "client/player/Global.h"
#include "client/services/AnalyticsIntegration.h"
#include "phone/PhoneCalls.h"
#include "support/Paths.h"
#include "support/client/ConnectionFixture.h"

namespace {

class InstallServicesTest : public ConnectionFixture {
protected:
    InstallServicesTest() {
        Settings::Load(SourcePath("settings.txt"));
        InstallServices();
        AnalyticsIntegration::Initialize();
        PhoneCalls::Take();
    }

    static std::string PhoneHeard() {
        Frame(10);
        return fmt::format("{}", fmt::join(PhoneCalls::Take(), "; "));
    }
};

TEST_F(InstallServicesTest, ThePhoneFollowsTheAccount) {
    answers["Connect"] = Frame(R"({"_result": 1, "_User": {"_id": 7}, "_accountPermission": 1})");
    Global::SetLoginID("secret login");
    Global::Instance().LoginToServer();
    EXPECT_EQ(PhoneHeard(),
              "analytics know the user; crash reports know the user; "
              "crash reports know the permission 1,ACCOUNT_TESTER");

    Start();
    WebConnector::Instance().Add<WWWResetAccount>().Req();
    EXPECT_EQ(PhoneHeard(), "reminders cancelled");

    Start();
    answers["GetNotice"] = "";
    WebConnector::Instance().Add<WWWGetNotice>().Req();
    EXPECT_NE(PhoneHeard().find("request_type=GetNoticeReq request_count=2"), std::string::npos);
}

}  // namespace
