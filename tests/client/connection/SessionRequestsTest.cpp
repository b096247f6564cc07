#include "client/connection/SessionRequests.h"

#include "client/core/Option.h"
#include "client/player/Global.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "support/client/ConnectionFixture.h"

namespace {

using enum IntegrationReq::LoginType;

class SessionRequestsTest : public ConnectionFixture {
protected:
    SessionRequestsTest() {
        WebConnector::Stop();
        Global::SetLoginID("secret login");
        ack._result = AckParam::STATE_SUCCESS;
        ack._userKey = "secret account";
        ack._requestKey = "secret session";
        ack._aosPublicKey = "secret store key";
        hooks.offerPlatformLogin = [this] { return Note("links offered"), !hasAnswered; };
    }
    ~SessionRequestsTest() override { Preferences::Stop(); }  // otherwise, the next test would start with this account

    std::string Login() {
        Answer("Connect", ack);
        Global::Instance().LoginToServer();
        Frame(10);
        return Calls();
    }

    ConnectAck ack;
    bool hasAnswered = false;
};

TEST_F(SessionRequestsTest, TheSecondResponseLogsThePlayerIn) {
    ack._User._id = 42;
    ack._accountPermission = accountPermission::ACCOUNT_TESTER;
    ack._isFirstLogin = true;
    Option::SetOption(Option::OptionType::LastPlayWorld, 7);
    hooks.loggedIn = {
        [](auto&) { throw std::runtime_error("one service fails"); },
        [this](auto& ack) { Note(fmt::format("{} has {}", Global::Instance()._User._id, ack._aosPublicKey)); }};
    EXPECT_EQ(Login(), "get sent, Connect sent, 42 has secret store key, links offered");
    EXPECT_EQ(received[0].record, "") << "the first request only asks for a session";

    auto record = Last<ConnectReq>();
    EXPECT_EQ(record._userKey, "secret login");
    EXPECT_EQ(record._osType, "Android OS 14 ");
    EXPECT_EQ(record._modelName, Device::model);
    EXPECT_EQ(WebConnector::_accountPermission, accountPermission::ACCOUNT_TESTER);
    EXPECT_TRUE(WWWConnect::_bDailyLogin);
    EXPECT_EQ(Option::GetOption(Option::OptionType::LastPlayWorld, 0), 0) << "it belonged to another player";

    Global::Instance().LoginToServer();  // pressed twice
    Frame(3);
    ack._requestKey.clear();
    Login();
    EXPECT_EQ(received.back().requestKey, "secret session") << "the old session is used until the next one arrives";
    EXPECT_EQ(WebConnector::_requestKey, "");
}

TEST_F(SessionRequestsTest, LinkedPlayersGoStraightToTheMainScene) {
    const struct {
        std::vector<IntegrationReq::LoginType> kinds;
        std::vector<std::string> keys;
        std::string google, apple;
        const char* calls;
    } cases[] = {
        {{}, {}, "", "", "links offered"},
        {{GoogleSign, AppleSign, GoogleSign}, {"secret a", "secret b", "secret c"}, "secret c", "secret b", "to Main"},
        {{Facebook, AppleSign, GoogleSign}, {"f", "secret b"}, "", "secret b", "to Main"},
        {{GoogleSign}, {}, "", "", "links offered"},
    };
    for (auto& [kinds, keys, google, apple, calls] : cases) {
        Start();
        ack._alreadyIntegrations = kinds;
        ack._alreadyIntegrationKeys = keys;
        EXPECT_EQ(Login(), std::string("get sent, Connect sent, ") + calls);
        EXPECT_EQ(Global::GoogleID(), google);
        EXPECT_EQ(Global::AppleID(), apple);
    }
    ack._alreadyIntegrations.clear();
    Start();
    hasAnswered = true;
    EXPECT_EQ(Login(), "get sent, Connect sent, links offered, to Main");
}

}  // namespace
