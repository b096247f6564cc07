#include "base/numbers/Decimal.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/services/FirebaseManager.h"
#include "client/services/analytics/AnalyticsFormat.h"
#include "client/services/analytics/FacebookManager.h"
#include "engine/objects/Time.h"
#include "phone/AppEvents.h"
#include "support/client/PhoneFixture.h"

namespace {

using Analytics = AnalyticsIntegration;

class AnalyticsTest : public PhoneFixture {
protected:
    void StartAll() {
        SetTime(DateTime(2024, 5, 6, 12));
        FirebaseManager::Instance().Init();
        Analytics::Initialize();
        Heard();
    }
};

TEST_F(AnalyticsTest, EventsAreDroppedBeforeTheStartAndByReportersThatAreNotReady) {
    Analytics::LogComplete("open");
    Analytics::LogLogin();
    Analytics::Schedule();
    EXPECT_EQ(Heard(), "");

    PhoneAnswers::Tell("appEvents", "start", "never");
    Analytics::Initialize();
    Heard();
    Analytics::LogComplete("open");
    Analytics::LogLogin();
    EXPECT_EQ(Heard(), "event login user_id");
}

TEST_F(AnalyticsTest, DuringTheStartOnlyUserPropertiesAreQueued) {
    FirebaseManager::Instance().Init();
    Analytics::Initialize();
    Analytics::LogComplete("open");
    Analytics::LogLanguageOS("ko_KR");
    const std::string heard = Heard();
    EXPECT_EQ(heard.find("i_open_complete"), std::string::npos);
    EXPECT_NE(heard.find("user has languageOS=ko_KR"), std::string::npos);
}

TEST_F(AnalyticsTest, EventsReachTheirReporters) {
    StartAll();
    const std::string dates = " install_date=2024-05-06 log_date=2024-05-06";
    auto both = [](const std::string& event) { return "event " + event + "; app event " + event; };
    const std::pair<std::function<void()>, std::string> cases[] = {
        {[] { Analytics::LogBattleStage(false, 203, 2, 3); },
         both("i_stage_fail" + dates + " option1=203 option2=2 option3=3 option4=200003")},
        {[] { Analytics::LogAdsReward("shop101"); }, both("i_ad_reward" + dates + " option1=shop option3=shop101")},
        {[] { Analytics::LogAdsInterstitialShow("MainScene", "Skip"); },
         both("c_ad_interstitial" + dates + " option1=MainScene option2=Skip option3=")},
        {[] { Analytics::LogFirstStageClear(1, 22); }, ""},
        {[] { Analytics::LogFirstStageClear(2, 5); }, "event stage_clear_2_5 user_id; attribution event user_id"},
        {[] { Analytics::LogLevelUp(2, 2); }, ""},
        {[] { Analytics::LogLevelUp(2, 6); },
         "event level_up_4 user_id level=4; attribution event user_id level=4; "
         "event level_up_6 user_id level=6; attribution event user_id level=6"},
        {[] { Analytics::LogCustomCohort(3, "x"); },
         "event Cohort action=3 label=x; app event fb_mobile_content_view ContentType=3 Description=x"},
        {[] { Analytics::LogScreen("Loading"); }, ""},
        {[] { Analytics::LogItem(Decimal(5), "secret"); }, "app event fb_mobile_spent_credits purchased_item sum=5"},
        {[] { Analytics::LogTransaction("p", Decimal(5), Analytics::eCurrency::KRW, "secret", "secret", "secret"); },
         "event in_app_purchase2 productionId=p price=5 currency=KRW receipt signature transactionId"},
    };
    for (auto& [report, expected] : cases) {
        report();
        EXPECT_EQ(Heard(), expected);
    }
    // 25 of these stages are milestones with a token of their own.
    for (int stage = 1; stage <= 100; ++stage) Analytics::LogFirstStageClear(1, stage);
    EXPECT_EQ(PhoneCalls::Take().size(), 2 * 25);
}

TEST_F(AnalyticsTest, CategoriesCanBeSkippedAndTestersAreLeftOut) {
    StartAll();
    Config::_dicEnvironmentConfig["ANALYTICS_SKIP_LIST"] = "6,,11, 5";
    Analytics::Battle(0, 1, 1, 1);
    Analytics::Schedule();
    EXPECT_EQ(Heard(), "");
    Analytics::BuyShop(303, 3);
    const std::string bought = Heard();
    EXPECT_TRUE(
        bought.starts_with("event shop_item Count=3 EventTime=2024-05-06 Language=English Store=aos UDID UserId "))
        << bought;
    EXPECT_TRUE(bought.ends_with("Val3=1500 Val4=1 Val5=aos")) << bought;

    auto format = AnalyticsFormat::GetFormat(AnalyticsFormat::eType::gacha, -4);
    format->SetValues({"a\\b\nc #.*"});
    EXPECT_EQ(std::get<std::string>(format->GetParam().at(8).value), "abnc #.*");
    EXPECT_EQ(std::get<int64_t>(format->GetParam().at(0).value), 1);

    WebConnector::_accountPermission = accountPermission::ACCOUNT_TESTER;
    Analytics::BuyShop(101, 1);
    Analytics::LogComplete("open");
    Analytics::LogLogin();
    EXPECT_EQ(Heard(), "event login user_id");
}

TEST_F(AnalyticsTest, TheAdvertisingIdIsRequestedAtMostEveryTenSeconds) {
    PhoneAnswers::Tell("attribution", "session", "fails");
    StartAll();
    EXPECT_EQ(Analytics::GetAdid() + Analytics::GetAdid(), "");
    EXPECT_EQ(Heard(), "attribution is asked for its id");
    PhoneAnswers::Tell("attribution", "session", "");
    Clock::Advance(TimeSpan::FromSeconds(10));
    Analytics::UpdateADID();
    Frame(2);
    ASSERT_NE(Analytics::GetAdid(), "");
    EXPECT_EQ(log.Count(Analytics::GetAdid()), 0);
}

TEST_F(AnalyticsTest, AppEventsPauseTheGameAndSurviveABadLink) {
    StartAll();
    AppEvents::Instance().ShowOwnScreen(true);
    EXPECT_EQ(Time::Scale(), 0);
    AppEvents::Instance().ShowOwnScreen(false);
    EXPECT_EQ(Time::Scale(), 1);
    FacebookManager::Instance().Resumed();
    FacebookManager::Instance().DeepLinkCallback(R"({"extras": "secret"})");
    EXPECT_EQ(Heard(), "app activated");
    EXPECT_EQ(log.Count("Error: "), 1);
}

}  // namespace
