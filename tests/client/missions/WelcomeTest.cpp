#include "base/text/TextFormat.h"
#include "client/player/Global.h"
#include "client/player/progress/StageManager.h"
#include "client/rewards/AdsRequests.h"
#include "rules/IdleGold.h"
#include "support/client/GameFixture.h"

namespace {

// The game never asks whether the idle gold is ready, and its own server would say no. So the test sends the request
// and sets the response.
class WelcomeTest : public GameFixture {
protected:
    static int64_t Gold() { return Global::Instance()._inventory.GetCount(1); }
};

TEST_F(WelcomeTest, AnAdvertisementDoublesTheGoldUnlessTheServerOnlySendsAMessage) {
    const int64_t before = Gold();
    Play(
        R"(server request/ReadyAdsRewardTime {"more": "\"_adsRewardTimeData\": {\"_adsRewardType\": 3, \"_isReady\": true}"}
            skip 9 hours)");
    auto& request = WebConnector::Instance().Add<WWWReadyAdsRewardTime>();
    request.GetReq()._adsRewardType = AdsRewardType::loginBonus;
    request.Req();
    Play(R"(wait popup Accessreward
            wait idle)");
    const int most = IdleGold::GoldOf(IdleGold::MinutesOf(TimeSpan::FromHours(9)), StageManager::Instance());
    Play("expect text IconPosition/**/Count \"" + FormatText("{0:N0}", most) + "\"");
    Play(R"(
            server request/PlayAdsRewardTime {"answer": {"_result": 3}}
            tap UpGrade
            wait Advertisement/Earned
            tap Advertisement/Close
            wait Msg/Msg
            run 5 seconds
            expect sent ClientSaveGet 1
            tap UpGrade
            wait Advertisement/Earned
            tap Advertisement/Close
            wait Yes_OneBtn
            run 30
            picture Accessreward-doubled
            tap Yes_OneBtn
            wait idle
            expect sent LoginReward 0)");
    EXPECT_EQ(Gold() - before, 2 * most);
}

}  // namespace
