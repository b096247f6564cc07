#include "client/account/AccountRequests.h"
#include "client/events/RegistrationRequests.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/mail/MailRequests.h"
#include "client/missions/MissionRequests.h"
#include "client/missions/SpecialMissionRequests.h"
#include "client/tower/TowerRequests.h"
#include "engine/controls/UIButton.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/HitTest.h"
#include "engine/widgets/UIPanel.h"
#include "support/client/ConnectionFixture.h"

namespace {

class WaitIndicatorTest : public ConnectionFixture {
protected:
    static bool TakesTouches() {
        auto* hit = HitTest::At({});
        return hit && hit->Object().Path().find("Prefab_Indicator") != std::string::npos;
    }
    template <class Request>
    void ExpectNoTapLost(const std::string& name) {
        answers[name] = std::nullopt;
        Ref<Request> request = WebConnector::Instance().Add<Request>();
        request->Req();
        Frame(5);
        EXPECT_EQ(received.back().name, name);
        EXPECT_FALSE(TakesTouches()) << name;
        request->Dispose();
        Frame(5);
    }
};

TEST_F(WaitIndicatorTest, ItBlocksAllTouchesExceptOnBoxesUntilTheLastResponse) {
    answers["GetTower"] = std::nullopt;
    WebConnector::Instance().Add<WWWGetTower>().Req();
    Frame(1);
    const Ref<SceneObject> shown = Scenes::Find("Prefab_Indicator");
    EXPECT_TRUE(received.empty()) << "only a ping has been sent";
    Frame(4);
    EXPECT_EQ(received.size(), 1u);
    EXPECT_TRUE(shown) << "a new one would start out invisible";
    EXPECT_TRUE(TakesTouches());

    WebConnector::Instance().Add<WWWMissionProgress>().Req(Scenes::Current().Create("Claim").Add<UIButton>());
    Frame(10);
    EXPECT_EQ(received.size(), 2u);
    EXPECT_TRUE(TakesTouches()) << "a response on another channel changes nothing";

    auto box = MsgBox::Instance().Show(MsgBox::MsgBox_One, "A word");
    Frame(30);
    EXPECT_FALSE(TakesTouches());
    auto depth = [](SceneObject& object) { return object.GetInParents<UIPanel>()->Depth(); };
    EXPECT_LT(depth(*Scenes::Find("Prefab_Indicator")), depth(*box)) << "the lantern would cover its text";
    MsgBox::Instance().Close(box);
    WebConnector::Stop();
    Frame(30);
    EXPECT_FALSE(TakesTouches());
}

TEST_F(WaitIndicatorTest, AutomaticFollowUpRequestsBlockNoTaps) {
    ExpectNoTapLost<WWWClientSave>("ClientSave");
    ExpectNoTapLost<WWWGetLastStorage>("GetLastStorage");
    ExpectNoTapLost<WWWRegistration>("Registration");
}

TEST_F(WaitIndicatorTest, ReportsBlockNoTapsUnlessAnotherRequestWaitsBehindThem) {
    answers["MissionProgress"] = answers["SpecialMissionProgress"] = std::nullopt;
    auto& connector = WebConnector::Instance();
    connector.Add<WWWMissionProgress>().Req();
    connector.Add<WWWSpecialMissionProgress>().Req();
    Frame(10);
    EXPECT_EQ(received.size(), 2u);
    EXPECT_FALSE(TakesTouches());

    connector.Add<WWWGetTower>().Req();
    connector.Add<WWWAchievementProgress>().Req(Scenes::Current().Create("Claim").Add<UIButton>());
    Frame(10);
    EXPECT_EQ(received.back().name, "AchievementProgress");
    EXPECT_TRUE(TakesTouches()) << "the claim is done, but GetTower hasn't been sent yet";

    connector.Get<WWWSpecialMissionProgress>()->Dispose();
    Frame(10);
    EXPECT_EQ(received.back().name, "GetTower");
    EXPECT_FALSE(TakesTouches());
}

TEST_F(WaitIndicatorTest, ASceneChangeBlocksTapsWhileAnyRequestIsPending) {
    answers["ClientSave"] = std::nullopt;
    WebConnector::Instance().Add<WWWClientSave>().Req();
    Frame(5);
    EXPECT_FALSE(TakesTouches());
    SceneDirector::ChangeScene("Battle");
    Frame(5);
    EXPECT_TRUE(TakesTouches()) << "a tap would hit a scene that is ending";
    WebConnector::Instance().Get<WWWClientSave>()->Dispose();
    Frame(5);
    EXPECT_FALSE(Scenes::Find("Prefab_Indicator"));
}

}  // namespace
