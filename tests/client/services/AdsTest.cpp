#include "client/core/DBGameConfig.h"
#include "client/core/Option.h"
#include "client/services/AdsIntegration.h"
#include "client/services/AdsRewardCoolTime.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/services/FirebaseManager.h"
#include "engine/device/Device.h"
#include "support/client/PhoneFixture.h"
#include "tables/common/DesignStandardTime.h"

namespace {

class AdsTest : public PhoneFixture {
protected:
    void StartAds() {
        FirebaseManager::Instance().Init();
        AnalyticsIntegration::Initialize();
        ads.Init();
        Heard();
    }
    AdsIntegration::AdsMessage Listener() {
        return {&ads, [this](AdsOutcome outcome) { outcomes.push_back(outcome); }};
    }
    bool Show() { return ads.Show(Listener(), ads.GetReadyAds(AdsObject::REWARD), "relicItem"); }
    std::vector<AdsOutcome> Outcomes() { return std::exchange(outcomes, {}); }

    AdsIntegration& ads = AdsIntegration::Instance();
    GameData& saves = Global::Instance()._gameData;
    std::vector<AdsOutcome> outcomes;
};

using enum AdsOutcome;

TEST_F(AdsTest, EveryAdvertisementEndsOnceAndIsReported) {
    StartAds();
    const std::tuple<const char*, AdsOutcome, const char*> cases[] = {{"rewarded", Success, "ads_view_admob"},
                                                                      {"skipped", Failed, "ads_fail_admob"},
                                                                      {"fails", Failed, "ads_fail_admob"}};
    for (auto [told, outcome, report] : cases) {
        PhoneAnswers::Tell("ads", "show", told);
        ASSERT_TRUE(Show()) << told;
        EXPECT_TRUE(ads._isAds);
        EXPECT_EQ(Heard("event Retention"), std::string("event Retention action=") + report);
        EXPECT_EQ(Outcomes(), std::vector{outcome});
        EXPECT_FALSE(ads._isAds);
    }
    EXPECT_EQ(Calls(), "progress 5 +1, progress 5 +1, progress 5 +1");
}

TEST_F(AdsTest, OnlyAFullyWatchedAdvertisementIsRewardedAndOneShowsAtATime) {
    int watched = 0;
    auto show = [&] { return ads.ShowForReward({&ads, [&] { ++watched; }}, "relicItem"); };
    EXPECT_FALSE(show()) << "no network is ready";
    StartAds();
    for (auto [told, sum] : {std::pair{"skipped", 0}, {"rewarded", 1}, {"fails", 1}, {"rewarded", 2}}) {
        PhoneAnswers::Tell("ads", "show", told);
        EXPECT_TRUE(show());
        EXPECT_TRUE(show()) << "while it is on the screen";
        Frame(3);
        EXPECT_EQ(watched, sum) << told;
    }
}

TEST_F(AdsTest, TheBackKeyClosesAnAdvertisementOnlyAfterTheRewardIsEarned) {
    StartAds();
    ASSERT_TRUE(Show());
    Play(R"(
        run 2 seconds
        back
        run 2 seconds
        expect Advertisement
        wait Advertisement/Earned
        back
        wait no Advertisement)");
    EXPECT_EQ(Outcomes(), std::vector{Success});
}

TEST_F(AdsTest, NoInterstitialIsDueWhileAnotherPlays) {
    StartAds();
    auto& player = Global::Instance();
    player._User._exp = 1'000'000;
    for (int battles = 0; battles < 100; ++battles) player.AddInterstitialCount();
    EXPECT_TRUE(player.CheckInterstitial());
    ASSERT_TRUE(Show());
    EXPECT_FALSE(player.CheckInterstitial());
}

TEST_F(AdsTest, AThrowingCallbackDoesNotBlockTheNextAdvertisement) {
    StartAds();
    PhoneAnswers::Tell("ads", "show", "rewarded");
    ads.Show({&ads, [](AdsOutcome) { throw std::runtime_error("no"); }}, ads.GetReadyAds(AdsObject::REWARD), "x");
    EXPECT_NE(Heard().find("option2=Completed"), std::string::npos);
    PhoneAnswers::Tell("ads", "show", "skipped");
    Show();
    Frame(3);
    EXPECT_EQ(Outcomes(), std::vector{Failed});
}

TEST_F(AdsTest, ShowsOnlyALoadedAdvertisementWhileNoOtherPlays) {
    EXPECT_FALSE(Show()) << "not started";
    PhoneAnswers::Tell("ads", "load", "fails");
    StartAds();
    Device::SetOnline(false);
    EXPECT_FALSE(Show());
    Device::SetOnline(true);
    EXPECT_EQ(Calls(), "");
    EXPECT_FALSE(Show()) << "none is loaded";
    EXPECT_EQ(Calls(), "progress 5 +1");
    EXPECT_EQ(Outcomes(), (std::vector{Failed, Failed, Failed}));

    PhoneAnswers::Tell("ads", "load", "");
    Frame(3);
    EXPECT_TRUE(Show());
    EXPECT_FALSE(Show());
    saves.SetClientSave({._type = ClientSave::NoAds});
    EXPECT_TRUE(Show());
    EXPECT_EQ(Outcomes(), (std::vector{Playing, Success}));
}

TEST_F(AdsTest, SomePlayersSeeNoInterstitials) {
    StartAds();
    auto& spared = TableManager::Get<DesignStandardTime>()._interstitialFilters;
    spared = {};
    EXPECT_TRUE(ads.ShowInterstitial(Listener(), nullptr)) << "the callback reports that there is none";
    spared = {Option::GetLanguageOrg()};
    ads.ShowInterstitial(Listener(), nullptr);
    spared = {};
    saves.SetClientSave({._type = ClientSave::NoAutoAds});
    ads.ShowInterstitial(Listener(), nullptr);
    EXPECT_EQ(Outcomes(), (std::vector{Failed, Success, Success}));
}

TEST_F(AdsTest, CooldownsLastToTheEndAndDamagedListsAreRepaired) {
    SetTime(DateTime(2024, 5, 6, 12));
    AdsRewardCoolTime::Save(AdsRewardType::world);
    saves.SetClientSave({._type = ClientSave::AdsCoolTimeShopId, ._value = "x,7,8"});
    saves.SetClientSave({._type = ClientSave::AdsCoolTimeLastUpdateTime, ._value = ",2024-05-06 11:59:00"});
    EXPECT_TRUE(AdsRewardCoolTime::AdsReaminTimeShop(7, 3));
    EXPECT_FALSE(AdsRewardCoolTime::AdsReaminTimeShop(8, 3));
    AdsRewardCoolTime::SaveShop(9);

    Clock::Advance(TimeSpan::FromMinutes(3));
    AdsRewardCoolTime::SaveShop(7);
    EXPECT_EQ(saves.GetClientSave(502) + " " + saves.GetClientSave(503), "7,9 2024-05-06 12:03:00,2024-05-06 12:00:00");
    EXPECT_TRUE(AdsRewardCoolTime::AdsReaminTime(AdsRewardType::world, 3));
    Clock::Advance(TimeSpan(1));
    EXPECT_FALSE(AdsRewardCoolTime::AdsReaminTime(AdsRewardType::world, 3));
}

}  // namespace
