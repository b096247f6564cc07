#include "server/GameServer.h"

#include <gtest/gtest.h>

#include <future>
#include <thread>

#include <sqlite3.h>

#include "base/codes/SignInToken.h"
#include "base/numbers/Random.h"
#include "base/program/Settings.h"
#include "protocol/requests/MailRecords.h"
#include "protocol/wire/Crypto.h"
#include "server/Configuration.h"
#include "server/Control.h"
#include "server/HttpServer.h"
#include "server/requests/Requests.h"
#include "support/LogLines.h"
#include "support/TestFolder.h"
#include "support/server/ServerFixture.h"
#include "tables/TableManager.h"

namespace {

using enum AckParam::STATE;

// A request that only testers may send.
struct TestThingReq : ReqParam {};
struct TestThingAck : AckParam {};

class GameServerTest : public testing::Test {
protected:
    explicit GameServerTest(GameServer::Options options = {}) {
        Settings::Load(folder.Write("settings.txt", "SIGN_IN_KEY = signature"));
        Crypto::SetKeys({.aes = std::string(32, 'k'), .scrambler = "s"});
        game = std::make_unique<GameServer>(folder.path / "accounts.db", options);
        AddRequests(*game);
        game->Add(+[](Visit&, const TestThingReq&, TestThingAck&) {}, GameServer::Access::Tester);
        game->Serve(http);
        url = http.Open("127.0.0.1", 0);
        Control::Serve(http, *game, configuration);
        running = std::thread([this] { http.Run(); });
    }
    ~GameServerTest() override {
        http.Stop();
        running.join();
    }

    LogLines log;
    ShippedTables tables;
    TestFolder folder;
    HttpServer http;
    std::unique_ptr<GameServer> game;
    Configuration configuration;
    std::string url;
    std::thread running;
};

TEST_F(GameServerTest, IdentifiesAPlayerByLoginIdAndThenBySession) {
    GameClient pim(url), maren(url), stranger(url);
    auto first = pim.Login("pim");
    EXPECT_TRUE(first._bCreated && first._isFirstLogin && first._User._isCreated);
    EXPECT_GT(first._User._id, 0);
    EXPECT_NE(maren.Login("maren")._User._id, first._User._id);

    EXPECT_EQ(pim.Rename("Pim"), STATE_SUCCESS);
    const std::string oldKey = pim.requestKey;
    auto second = pim.Login("pim");
    EXPECT_FALSE(second._bCreated || second._isFirstLogin || second._User._isCreated);
    EXPECT_EQ(second._User._id, first._User._id);
    EXPECT_EQ(second._User._name, "Pim");
    EXPECT_EQ(second._User._prevConnectTime, first._User._lastConnectTime);

    EXPECT_EQ(stranger.Rename("Stranger"), STATE_INVALID_REQUEST_KEY);
    for (auto& key : {oldKey, std::string("guess")}) {
        stranger.requestKey = key;
        const auto answer = stranger.Ask<AckParam>(ClientSaveGetReq());
        EXPECT_EQ(answer._result, STATE_CHECK_BLOCK);
        EXPECT_EQ(answer._blockInfo._type, BlockInfo::USER_KICK_DEVICE);
    }
    EXPECT_EQ(stranger.Login("")._result, STATE_ERROR);
    EXPECT_EQ(stranger.Login(std::string(201, 's'))._result, STATE_ERROR);
    EXPECT_EQ(pim.Ask<AckParam>(TestThingReq())._result, STATE_NOT_HAVE_PERMISSION);
    game->GetDatabase().Run("UPDATE accounts SET permission = 1 WHERE name = ?", "Pim");
    EXPECT_EQ(pim.Ask<AckParam>(TestThingReq())._result, STATE_SUCCESS);
    EXPECT_EQ(pim.Login("pim")._accountPermission, accountPermission::ACCOUNT_TESTER);
}

TEST_F(GameServerTest, AcceptsOnlyValidAndUnusedNames) {
    TableManager::SetSource(
        [](auto) { return std::vector<TableFile>{{"prohibitedWords", "<Root><Word value='[Gg]obble'/></Root>"}}; });
    TableManager::LoadCommonData();
    GameClient pim(url), maren(url);
    maren.Login("maren");
    ASSERT_EQ(maren.Rename("Maren"), STATE_SUCCESS);
    struct {
        const char* name;
        AckParam::STATE state;
    } cases[] = {
        {"", STATE_USERNAME_IMPOSSIBLE_LENGTH},
        {"P", STATE_USERNAME_IMPOSSIBLE_LENGTH},
        {"Pi", STATE_SUCCESS},
        {"0123456789", STATE_SUCCESS},
        {"0123456789a", STATE_USERNAME_IMPOSSIBLE_LENGTH},
        {"한국어이름입니다요기", STATE_SUCCESS},
        {"😀😀😀😀😀", STATE_USERNAME_IMPOSSIBLE},
        {"😀😀😀😀😀a", STATE_USERNAME_IMPOSSIBLE_LENGTH},
        {"gobbler", STATE_USERNAME_PROHIBITION},
        {"maren", STATE_USERNAME_EXIST},
        {" Maren", STATE_USERNAME_IMPOSSIBLE},
        {"Maren\u200b", STATE_USERNAME_IMPOSSIBLE},
        {"Pim\n", STATE_USERNAME_IMPOSSIBLE},
        {"x'); --", STATE_SUCCESS},
        {"Pim\u00ad", STATE_USERNAME_IMPOSSIBLE},
        {"\u3164\u3164", STATE_USERNAME_IMPOSSIBLE},
        {"\u2800\u2800", STATE_USERNAME_IMPOSSIBLE},
        {"Pim\U000e0041", STATE_USERNAME_IMPOSSIBLE},
        {"Pim\ufe0f", STATE_USERNAME_IMPOSSIBLE},
        {"Pim\u2764\ufe0f", STATE_SUCCESS},
        {"Pim\u2764", STATE_USERNAME_EXIST},
        {"M\u0430r\u0435n", STATE_USERNAME_EXIST},  // in Cyrillic letters
        {"\uff2d\uff41\uff32en", STATE_USERNAME_EXIST},
        {"Ma ren", STATE_SUCCESS},
    };
    for (int number = 0; auto& [name, state] : cases) {
        const std::string login = "pim" + std::to_string(++number);
        pim.Login(login);
        EXPECT_EQ(pim.Rename(name), state) << name;
        EXPECT_EQ(pim.Login(login)._User._name, state == STATE_SUCCESS ? name : "");
    }

    EXPECT_EQ(maren.Rename("Wren"), STATE_NOT_SYNC) << "a second name takes a voucher";
    EXPECT_EQ(maren.Login("maren")._User._name, "Maren");
}

TEST_F(GameServerTest, KeepsWhatTheClientSaves) {
    GameClient pim(url), maren(url);
    pim.Login("pim");
    maren.Login("maren");
    EXPECT_EQ(pim.Save(ClientSave::Tutorial + 3, "1"), STATE_SUCCESS);
    EXPECT_EQ(pim.Save(ClientSave::AdsCoolTimeShopId, "7"), STATE_SUCCESS);
    EXPECT_EQ(pim.Save(ClientSave::AdsCoolTimeShopId, "7,9"), STATE_SUCCESS);
    EXPECT_EQ(pim.Save(ClientSave::NoAds, "1"), STATE_NOT_HAVE_PERMISSION) << "only a purchase removes advertisements";
    EXPECT_EQ(pim.Save(ClientSave::Intro, std::string(1001, '1')), STATE_ERROR);
    EXPECT_EQ(pim.Saves(), "502=7,9 10003=1");
    EXPECT_EQ(maren.Saves(), "");

    EXPECT_EQ(pim.Ask<AckParam>(ResetAccountReq())._result, STATE_SUCCESS);
    EXPECT_EQ(pim.Save(ClientSave::Intro, "1"), STATE_CHECK_BLOCK);
    EXPECT_TRUE(pim.Login("pim")._bCreated);
    EXPECT_EQ(pim.Saves(), "");
}

TEST_F(GameServerTest, LinksOnlyAccountsWithAValidSignIn) {
    GameClient pim(url), maren(url);
    pim.Login("pim");
    maren.Login("maren");
    auto link = [](GameClient& client, const std::string& user, const std::string& token) {
        IntegrationReq request;
        request._integrationType = IntegrationReq::GoogleSign;
        request._integrationKey = user;
        request._aosAuth = token;
        return client.Ask<IntegrationAck>(request);
    };
    const std::string token = SignInToken::For("Google", "lantern");
    EXPECT_EQ(link(pim, "lantern", "")._result, STATE_NOT_HAVE_PERMISSION);
    EXPECT_EQ(link(pim, "lantern", SignInToken::For("Apple", "lantern"))._result, STATE_NOT_HAVE_PERMISSION);
    EXPECT_EQ(link(pim, "other", token)._result, STATE_NOT_HAVE_PERMISSION);
    EXPECT_EQ(link(pim, "lantern", token)._result, STATE_SUCCESS);
    EXPECT_EQ(link(pim, "lantern", token)._result, STATE_ALREADY_PLATFORM_INTEGRATION_SELF);
    auto taken = link(maren, "lantern", token);
    EXPECT_EQ(taken._result, STATE_ALREADY_PLATFORM_INTEGRATION);
    EXPECT_EQ(taken._baseKey, "pim");
    const std::string tooLong(201, 'l');
    EXPECT_EQ(link(pim, tooLong, SignInToken::For("Google", tooLong))._result, STATE_ERROR);
    auto login = maren.Login(taken._baseKey);
    EXPECT_EQ(login._alreadyIntegrations, std::vector{IntegrationReq::GoogleSign});
    EXPECT_EQ(login._alreadyIntegrationKeys, std::vector<std::string>{"lantern"});
}

TEST_F(GameServerTest, RejectsADeviceWithAWrongClock) {
    GameClient pim(url), late(url, Util::GetCurrentTime().AddMinutes(-6));
    EXPECT_EQ(late.Login("pim")._result, STATE_REQUIRED_TIME_SYNC);
    EXPECT_TRUE(pim.Login("pim")._bCreated);
}

TEST_F(GameServerTest, AcceptsAFullMailboxAndRejectsLargerRequests) {
    GameClient pim(url);
    pim.Login("pim");
    RecvStorageReq mailbox;
    mailbox._listData.resize(GameServer::maxEntries, {._idx = 9'999'999'999,
                                                      ._itemId = 999'999,
                                                      ._count = Player::maxItemCount,
                                                      ._createTime = DateTime::MaxValue,
                                                      ._remainHour = 10'000,
                                                      ._mailBoxId = 100});
    ClientSaveGetReq longText, manyValues;
    longText._adId = std::string(300'000, ' ');
    manyValues._types.resize(30'000);
    for (bool isCompressing : {false, true}) {
        auto ask = [&](const auto& request) {
            pim.isCompressing = isCompressing;
            return pim.Ask<AckParam>(request)._result;
        };
        EXPECT_EQ(ask(mailbox), STATE_SUCCESS) << "the game never sends anything longer";
        EXPECT_EQ(ask(longText), STATE_SIZE);
        EXPECT_EQ(ask(manyValues), STATE_SIZE);
    }
}

TEST_F(GameServerTest, ReportsAFullDisk) {
    GameClient pim(url);
    pim.Login("pim");
    game->GetDatabase().Run("PRAGMA max_page_count = 1");  // allows no new pages
    for (int save = 0; save < 100 && pim.status == 200; ++save)
        pim.Save(ClientSave::Tutorial + save, std::string(1000, '1'));
    EXPECT_EQ(pim.status, 507);
}

TEST_F(GameServerTest, SendsCurrentNoticesAndSettings) {
    GameClient pim(url);
    auto now = pim.Login("pim")._time;
    auto& database = game->GetDatabase();
    for (int days : {-1, 1})
        database.Run("INSERT INTO notices (startTime, endTime, msg) VALUES (?, ?, ?)", now.AddDays(days),
                     now.AddDays(days + 1.5), days < 0 ? "now" : "later");
    database.Run("INSERT INTO gameConfig VALUES (1, ?, ?, 1, 'key', 'value')", now, now.AddDays(1));

    pim.Post("/control/notice", R"({"_msg": "always"})");
    auto notices = pim.Ask<GetNoticeAck>(GetNoticeReq())._list;
    ASSERT_EQ(notices.size(), 2u);
    EXPECT_EQ(notices[0]._msg, "now");
    EXPECT_EQ(notices[1]._msg, "always");
    auto settings = pim.Ask<GetDBGameConfigAck>(GetDBGameConfigReq())._list;
    ASSERT_EQ(settings.size(), 1u);
    EXPECT_EQ(settings[0]._endTime, now.AddDays(1));
    EXPECT_EQ(settings[0]._rawValue, "value");
}

TEST_F(GameServerTest, SimulatesTheRequestedFaults) {
    GameClient pim(url);
    pim.Login("pim");
    AckParam blocked;
    blocked._result = STATE_CHECK_BLOCK;
    blocked._blockInfo = {BlockInfo::USER_BLOCK, "rude", {}};
    pim.Fail("ChangeName", {.answer = blocked, .times = 2});
    pim.Fail("ChangeName", {.isLost = true});
    pim.Fail("ChangeName", {.isGarbage = true});
    pim.Fail("ChangeName", {.delay = 50});

    ChangeNameReq request;
    request._userName = "Pim";
    request._time = Util::GetCurrentTime();
    for (int i = 0; i < 2; ++i) EXPECT_EQ(pim.Ask<ChangeNameAck>(request)._blockInfo._reason, "rude");
    EXPECT_EQ(pim.Saves(), "") << "other requests don't fail";
    for (int i = 0; i < 2; ++i) EXPECT_EQ(pim.Ask<ChangeNameAck>(request)._result, STATE_SIZE);
    const auto start = std::chrono::steady_clock::now();
    auto answer = pim.Ask<ChangeNameAck>(request);
    EXPECT_GE(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(50));
    EXPECT_EQ(answer._prevUserName, "") << "it was carried out only once, when its answer was lost";
    EXPECT_EQ(answer._User._name, "Pim");
}

TEST(Schema, IsCreatedOnceWhenSeveralServersStartTogether) {
    for (int round = 0; round < 20; ++round) {
        TestFolder folder;
        std::vector<std::future<void>> servers;
        for (int i = 0; i < 4; ++i)
            servers.push_back(std::async(std::launch::async, [&] { GameServer(folder.path / "accounts.db", {}); }));
        for (auto& server : servers) EXPECT_NO_THROW(server.get());
    }
}

TEST(Schema, FailsWhileAnotherProgramLocksTheFile) {
    TestFolder folder;
    const auto file = folder.path / "accounts.db";
    sqlite3* other = nullptr;
    sqlite3_open(file.c_str(), &other);
    sqlite3_exec(other, "BEGIN EXCLUSIVE", nullptr, nullptr, nullptr);
    auto server = std::async(std::launch::async, [&]() -> std::string {
        try {
            GameServer(file, {});
            return "it has started";
        } catch (const std::exception& error) {
            return error.what();
        }
    });
    server.wait_for(std::chrono::minutes(1));
    sqlite3_close(other);
    EXPECT_EQ(server.get(), file.string() + ": database is locked");
}

Fault RandomFault(Random& random) {
    Fault fault{.delay = random.Next(5), .isLost = random.Next(3) == 0, .isGarbage = random.Next(3) == 0};
    if (random.Next(3) == 0) fault.answer.emplace();  // an error
    return fault;
}

// One of several players who play at once. Whatever the server has confirmed as saved must be there whenever the player
// asks for it.
void Play(const std::string& url, const std::string& loginId, int requests) {
    GameClient client(url);
    client.tries = 100;
    Random random(std::hash<std::string>()(loginId));
    int account = 0;
    std::string saves;
    for (int i = 0; i < requests; ++i) {
        if (random.Next(4) == 0) {
            constexpr const char* names[] = {"Connect", "ClientSave", "ClientSaveGet"};
            client.Fail(names[random.Next(3)], RandomFault(random));
            client.Post("/api/Connect/", std::string(random.Next(100), static_cast<char>(random.Next(256))));
        }
        if (client.requestKey.empty() || random.Next(10) == 0) {
            auto login = client.Login(loginId);
            if (login._result != STATE_SUCCESS) {
                client.requestKey.clear();  // the login may have succeeded, which ends the previous session
                continue;
            }
            if (account == 0) account = login._User._id;
            ASSERT_EQ(login._User._id, account);
        } else if (random.Next(2) == 0) {
            while (client.Save(ClientSave::Intro, std::to_string(i)) != STATE_SUCCESS) continue;
            saves = "2=" + std::to_string(i);
        } else if (auto found = client.Saves(); !found.empty()) {
            ASSERT_EQ(found, saves);
        }
    }
}

// Set REQUESTS=100000 in the environment for a long run.
TEST_F(GameServerTest, LosesNothingWhenResponsesFail) {
    const char* requests = std::getenv("REQUESTS");
    std::vector<std::thread> players;
    for (auto name : {"pim", "maren", "oswin", "gobbler"})
        players.emplace_back(Play, url, name, (requests ? std::atoi(requests) : 400) / 4);
    for (auto& player : players) player.join();
    EXPECT_EQ(game->GetDatabase().First<int>("SELECT count(*) FROM accounts"), 4);
    EXPECT_EQ(log.Count("pim") + log.Count("maren"), 0);
}

}  // namespace
