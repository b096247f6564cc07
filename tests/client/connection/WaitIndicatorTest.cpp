#include "client/frame/windows/MsgBox.h"
#include "client/missions/MissionRequests.h"
#include "client/tower/TowerRequests.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/HitTest.h"
#include "support/client/ConnectionFixture.h"

namespace {

class WaitIndicatorTest : public ConnectionFixture {
protected:
    static bool TakesTouches() {
        auto* hit = HitTest::At({});
        return hit && hit->Object().Path().find("Prefab_Indicator") != std::string::npos;
    }
};

TEST_F(WaitIndicatorTest, ItTakesAllTouchesButThoseOfBoxesUntilTheLastAnswerIsIn) {
    answers["GetTower"] = std::nullopt;
    WebConnector::Instance().Add<WWWGetTower>().Req();
    Frame(5);
    EXPECT_TRUE(TakesTouches());

    WebConnector::Instance().Add<WWWMissionProgress>().Req();
    Frame(10);
    EXPECT_EQ(received.size(), 2u);
    EXPECT_TRUE(TakesTouches()) << "an answer on another channel";

    auto box = MsgBox::Instance().Show(MsgBox::MsgBox_One, "A word");
    Frame(30);
    EXPECT_FALSE(TakesTouches());
    MsgBox::Instance().Close(box);
    WebConnector::Stop();
    Frame(30);
    EXPECT_FALSE(TakesTouches());
}

}  // namespace
