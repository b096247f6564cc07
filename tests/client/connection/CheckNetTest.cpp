#include "client/connection/CheckNet.h"

#include "base/time/Clock.h"
#include "base/time/GameClock.h"
#include "client/account/AccountRequests.h"
#include "client/core/Config.h"
#include "client/frame/windows/MsgBox.h"
#include "support/client/ConnectionFixture.h"

namespace {

class CheckNetTest : public ConnectionFixture {
protected:
    CheckNetTest() {
        SetTexts("<a id='46050' english='retry'/><a id='46051' english='network'/>");
        isReachable = false;
    }

    template <class T>
    static void Send() {
        WebConnector::Instance().Add<T>().Req();
    }
};

// Each box belongs to one request. Nothing is sent until the server responds to a ping.
TEST_F(CheckNetTest, EachErrorBoxRetriesItsOwnRequest) {
    Send<WWWClientSave>();
    Send<WWWAddMonitHistory>();
    Frame(10);
    EXPECT_EQ(Calls(), "box \"retry\", box \"retry\"");
    EXPECT_EQ(pings, 2);
    EXPECT_FALSE(WebConnector::GetClearState());
    isReachable = true;
    PressBox();
    Frame(100);
    EXPECT_EQ(Calls(), "AddMonitHistory sent, box \"retry\"");
    PressBox();
    Frame(100);
    EXPECT_EQ(Calls(), "ClientSave sent");
    EXPECT_TRUE(WebConnector::GetClearState());
}

// Requests get their timestamp when they are sent. The server would take an old one for a wrong clock.
TEST_F(CheckNetTest, RequestsAreTimestampedWhenTheyAreSent) {
    Send<WWWClientSave>();
    Frame(10);
    Clock::Advance(TimeSpan(6 * 60 * TimeSpan::ticksPerSecond));
    isReachable = true;
    PressBox();
    Frame(100);
    EXPECT_LT((Util::GetCurrentTime() - Last<ReqParam>()._time).TotalSeconds(), 2);
}

TEST_F(CheckNetTest, ARequestIsRetriedWhenASceneChangeClosesItsBox) {
    Send<WWWClientSave>();
    Frame(10);
    isReachable = true;
    Enter("Battle");
    Frame(100);
    EXPECT_EQ(Calls(), "ClientSave sent");
}

TEST_F(CheckNetTest, ADroppedRequestIsNotRetried) {
    Send<WWWClientSave>();
    Frame(10);
    WebConnector::Stop();
    pings = 0;
    PressBox();
    Frame(100);
    Send<WWWClientSave>();  // the restart drops it before the first response
    WebConnector::Start();
    Frame(100);
    EXPECT_EQ(pings, 0);
    EXPECT_EQ(Calls(), "");
}

TEST_F(CheckNetTest, WithoutAPingAddressTheSessionEnds) {
    WebConnector::setConnectPingInfo("", 0);
    Send<WWWClientSave>();
    Frame();
    EXPECT_EQ(Calls(), "box \"network\n ErrorCode : N\"");
}

// The ping checker has already shown that the connection works.
TEST_F(CheckNetTest, AGoodConnectionIsNotPingedAgain) {
    Config::_dicConnectConfig = {{"PING_CHECKER", "1,http://ping,3,1,1,2,1"}};
    WebConnector::AttachPingChecker();
    isReachable = true;
    Frame(200);
    ASSERT_TRUE(WebConnector::IsConnectionGood());
    pings = 0;
    Send<WWWClientSave>();
    Frame(2);
    EXPECT_EQ(Calls(), "ClientSave sent");
    EXPECT_EQ(pings, 0);
    Config::_dicConnectConfig.clear();
}

}  // namespace
