#pragma once

#include <gtest/gtest.h>

#include <thread>

#include "base/time/Clock.h"
#include "base/time/GameClock.h"
#include "protocol/wire/Crypto.h"
#include "server/GameServer.h"
#include "server/HttpServer.h"
#include "server/Packs.h"
#include "server/requests/Requests.h"
#include "support/LogLines.h"
#include "support/Paths.h"
#include "support/server/GameClient.h"
#include "tables/TableManager.h"
#include "tables/Tables.h"
#include "tables/server/ServerTables.h"

// Keeps the shipped tables loaded for as long as the object exists.
struct ShippedTables {
    ShippedTables() {
        static const Packs packs(BuildPath("packs"));
        RegisterTables();
        RegisterServerTables();
        TableManager::SetSource([](auto folder) { return packs.Tables(folder); });
        TableManager::LoadCommonData();
        TableManager::LoadData();
    }
    ~ShippedTables() { TableManager::ClearData(); }
};

// A server with the shipped tables, and a new player with a tester's permissions. The clock follows the requests, which
// start on Monday, 1 January 2024, unless a test sets their _time.
class ServerFixture : public testing::Test {
protected:
    ServerFixture() {
        Crypto::SetKeys({.aes = std::string(32, 'k'), .scrambler = "s"});
        AddRequests(game);
        game.Serve(http);
        running = std::thread([this] { http.Run(); });
        userId = client.Login("pim")._User._id;
    }
    ~ServerFixture() override {
        http.Stop();
        running.join();
        Clock::Release();
    }

    // Reads or changes the stored player, as a request handler would:
    //     WithPlayer([](Player& player) { player.Put(...); })
    auto WithPlayer(auto use) {
        Visit visit{.database = game.GetDatabase(), .now = Util::GetCurrentTime(), .userId = userId};
        return use(visit.player);
    }
    int64_t Count(int itemId) {
        return WithPlayer([=](Player& player) { return player.Count(itemId); });
    }
    void SetCount(int itemId, int64_t count) {
        WithPlayer([=](Player& player) { player.SetCount(itemId, count); });
    }

    LogLines log;
    ShippedTables tables;
    HttpServer http;
    GameServer game{":memory:", {.isClientTime = true, .permission = accountPermission::ACCOUNT_TESTER}};
    const std::string url = http.Open("127.0.0.1", 0);
    std::thread running;
    GameClient client{url, DateTime(2024, 1, 1)};
    int userId = 0;
};
