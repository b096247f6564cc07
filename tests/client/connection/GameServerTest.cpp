#include "base/program/Settings.h"
#include "client/account/AccountRequests.h"
#include "client/player/Global.h"
#include "client/program/ServerProcess.h"
#include "engine/web/Web.h"
#include "protocol/wire/Crypto.h"
#include "support/Paths.h"
#include "support/client/ConnectionFixture.h"

namespace {

// Uses the game's own server instead of the scripted one.
class GameServerTest : public ConnectionFixture {
protected:
    GameServerTest() {
        Settings::Load(SourcePath("settings.txt"));
        Crypto::LoadKeys();
        Web::Start();
        WebConnector::setConnectInfo(false, server.Url().substr(std::string_view("http://").size()) + "/", 0);
        WebConnector::setConnectPingInfo(server.Url() + "/ping", 0);
    }

    static void Settle() {
        do Frame();
        while (!WebConnector::GetClearState());
    }

    void Login(const std::string& id) {
        Enter("Title");
        player = {};
        Global::SetLoginID(id);
        player.LoginToServer();
        Settle();
    }

    Global& player = Global::Instance();
    TestFolder accounts;
    ServerProcess server{BuildPath("emberstage-server"), {"--client-time", "--compress", "--data", accounts.path}};
};

TEST_F(GameServerTest, AReturningPlayerFindsTheirSavedData) {
    Login("secret one");
    const int id = player._User._id;
    EXPECT_GT(id, 0);
    auto& naming = WebConnector::Instance().Add<WWWChangeName>();
    naming.GetReq()._userName = "Maren";
    naming.Req();
    player._gameData.SendClientSave(ClientSave::Intro, "1");
    Settle();
    EXPECT_EQ(player._User._name, "Maren");

    Login("secret two");
    EXPECT_NE(player._User._id, id);
    Login("secret one");
    EXPECT_EQ(player._User._id, id);
    EXPECT_EQ(player._User._name, "Maren");
    WebConnector::Instance().Add<WWWClientSaveGet>().Req();
    Settle();
    EXPECT_EQ(player._gameData.GetClientSave(ClientSave::Intro), "1");
}

}  // namespace
