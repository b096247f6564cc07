#include <httplib.h>

#include <filesystem>
#include <list>
#include <thread>

#include "Bench.h"
#include "base/time/GameClock.h"
#include "client/core/ResManager.h"
#include "client/program/Content.h"
#include "engine/files/Files.h"
#include "protocol/requests/BattleRecords.h"
#include "protocol/requests/MailRecords.h"
#include "protocol/requests/SessionRecords.h"
#include "protocol/requests/StageStatRecords.h"
#include "protocol/requests/TestRecords.h"
#include "protocol/wire/Crypto.h"
#include "protocol/wire/Envelope.h"
#include "protocol/wire/MessageHelper.h"
#include "server/GameServer.h"
#include "server/HttpServer.h"
#include "server/requests/Requests.h"
#include "tables/TableManager.h"
#include "tables/Tables.h"
#include "tables/server/ServerTables.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

namespace {

constexpr double mostMilliseconds = 0.5;  // 2,000 requests a second, with the client on the same core
constexpr double loginMilliseconds = 200;

constexpr const char* loaders[] = {"GetItemMoneys",   "GetGachaList",      "GetFreeGachaList",  "GetGachaRecord",
                                   "GetCharacters",   "GetItems",          "GetStage",          "GetParty",
                                   "GetDBGameConfig", "ClientSaveGet",     "GetShopRecord",     "GetShopMonthly",
                                   "GetEventBuff",    "GetUpgrade",        "GetTower",          "GetBookCharacter",
                                   "GetPlayAds",      "GetEventList",      "GetSkinList",       "GetGoldEventHistory",
                                   "GetLastStorage",  "GetMission",        "GetSpecialMission", "GetRegistration",
                                   "StatGetStage",    "GetCharacterMagic", "GetCollection"};

// Does what all paying requests have in common, but can be repeated without limit.
struct TradeReq : ReqParam {
    ItemReward _cost, _gain;

    MORE_FIELDS(ReqParam, _cost, _gain)
};

void Trade(Visit& visit, const TradeReq& request, TestGoldAck& answer) {
    visit.player.Pay(request._cost);
    visit.player.Grant({request._gain});
    visit.player.TakeChanges(answer);
}

// A server with its database in a file, and one player, who uses the open connections in turn.
class Stand {
public:
    Stand() {
        AddRequests(_game);
        _game.Add(Trade);
        _game.Serve(_http);
        _running = std::thread([this] { _http.Run(); });
        Open(1);
        ConnectReq connect;
        connect._userKey = "player";
        _requestKey = Ask("Connect", connect).As<ConnectAck>()._requestKey;
    }
    ~Stand() {
        _http.Stop();
        _running.join();
        std::filesystem::remove(_file);
    }

    void Open(size_t connections) {
        while (_clients.size() < connections) {
            auto& client = _clients.emplace_back(_url);
            client.set_keep_alive(true);
            client.set_tcp_nodelay(true);
        }
    }

    // Gives each request a new timestamp, or the server would take it for a repeated one.
    template <class Req>
    Json Ask(const std::string& name, Req request) {
        request._time = _time = _time.AddMilliseconds(1);
        const auto message =
            Vorlith::MessageHelper::MakeMessage(Json::Write(Envelope{Json::Write(request), _requestKey}), false, true);
        _clients.splice(_clients.end(), _clients, _clients.begin());
        const auto answer = _clients.back().Post("/api/" + name + "/", message, "");
        return Vorlith::MessageHelper::GetMessage(answer->body, true).data;
    }

    void OwnEverything() {
        auto test = [&](const char* name, const std::string& json) { _game.AnswerAsTester(name, {json, _requestKey}); };
        test("TestAddItem", "{}");
        for (int itemId : {1, 31})
            test("TestAddItem", fmt::format(R"({{"_itemId": {}, "_itemCount": 900000000}})", itemId));
        test("TestAddChar", R"({"_grade": -1, "_level": -1, "_enchantLevel": -1})");
        for (auto& world : TableManager::Get<DesignWorld>()._data)
            test("TestClearStage", fmt::format(R"({{"_worldId": {}, "_stage": 999, "_relicGrade": 9}})", world->_id));
        for (int id = 1; id <= 9; ++id)
            test("TestUpgrade", fmt::format(R"({{"_data": [{{"_designId": {}, "_level": 99}}]}})", id));
        FillMailbox();
    }

    void FillMailbox() {
        for (int count = 1; count <= 1000; ++count)
            _game.AnswerAsTester("TestStorage",
                                 {fmt::format(R"({{"_itemId": 1, "_count": {}, "_mailId": 1}})", count), _requestKey});
    }

    // Adds accounts, each with a copy of this player's currencies and tower.
    void AddAccounts(int count) {
        Database& database = _game.GetDatabase();
        database.Run(R"(
            WITH RECURSIVE numbers (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM numbers WHERE n < ?)
            INSERT INTO accounts (login, createTime, prevConnectTime, lastConnectTime)
            SELECT 'other ' || n, createTime, createTime, createTime FROM numbers, accounts WHERE id = 1)",
                     count);
        database.Run(R"(
            INSERT INTO records SELECT id, kind, key, json FROM accounts CROSS JOIN records
            WHERE id > 1 AND userId = 1 AND kind IN ('ItemMoney', 'Tower'))");
        // They also get a stage of world 1 that this player hasn't reached, so that all of them rank higher.
        database.Run("DELETE FROM records WHERE kind = 'Stage' AND key > 1");
        database.Run(R"(
            INSERT INTO records SELECT id, kind, 2 + id % 24, json_replace(json, '$._stage', 2 + id % 24)
            FROM accounts CROSS JOIN records WHERE id > 1 AND userId = 1 AND kind = 'Stage')");
    }

private:
    static std::filesystem::path NewFile() {
        const auto file = std::filesystem::temp_directory_path() / "emberstage-bench.db";
        std::filesystem::remove(file);
        return file;
    }

    const std::filesystem::path _file = NewFile();
    GameServer _game{_file, {}};
    HttpServer _http;
    const std::string _url = _http.Open("127.0.0.1", 0);
    std::list<httplib::Client> _clients;
    std::thread _running;
    std::string _requestKey;
    DateTime _time = Util::GetCurrentTime();
};

void MeasurePaying(Stand& stand, std::string_view name, int itemId) {
    TradeReq trade;
    trade._cost = {itemId, 1};
    trade._gain = {121, 1};
    if (stand.Ask("Trade", trade).As<AckParam>()._result != AckParam::STATE_SUCCESS)
        throw std::runtime_error("the player cannot pay");
    Bench::Compare(name, [&] { stand.Ask("Trade", trade); }, mostMilliseconds);
}

double MeasureClaim(Stand& stand) {
    RecvStorageReq claim;
    claim._listData = stand.Ask("GetStorage", GetStorageReq()).As<GetStorageAck>()._listData;
    RecvStorageAck answer;
    const double took = Bench::Milliseconds([&] { answer = stand.Ask("RecvStorage", claim).As<RecvStorageAck>(); });
    if (answer._rewardList.size() < 1000) throw std::runtime_error("the mails were not claimed");
    stand.FillMailbox();
    return took;
}

void MeasureSweep(Stand& stand) {
    const_cast<DesignStageData&>(*TableManager::Get<DesignStage>().GetData(1))._dailySweepCount = 900'000'000;
    BattleStageReq sweep;
    sweep._worldId = sweep._stage = 1;
    sweep._battleResult = BattleStageReq::Win;
    sweep._sweepCount = 300;
    if (stand.Ask("BattleStage", sweep).As<BattleStageAck>()._rewardList.empty())
        throw std::runtime_error("the player cannot sweep");
    Bench::Compare("sweep of 300 runs", [&] { stand.Ask("BattleStage", sweep); }, 50);
}

void MeasureStandings(Stand& stand) {
    GetWorldRankingReq ranking;
    ranking.worldId = 1;
    if (stand.Ask("GetWorldRanking", ranking).As<GetWorldRankingAck>().rankingResult.myRank <= 100'000)
        throw std::runtime_error("the player is not last");
    Bench::Compare("ranking of the last of 100,000 accounts", [&] { stand.Ask("GetWorldRanking", ranking); }, 20);
    Bench::Compare("stage statistics of 100,000 accounts", [&] { stand.Ask("StatGetStage", ReqParam()); }, 20);
}

const Bench::Topic topic("server", [] {
    Crypto::SetKeys({.aes = std::string(32, 'k'), .scrambler = {}});
    Content::AddAll();
    RegisterTables();
    RegisterServerTables();
    TableManager::SetSource(&ResManager::GetTexts);
    TableManager::LoadCommonData();
    TableManager::LoadData();

    Stand stand;
    stand.OwnEverything();
    ClientSaveReq save;
    save._clientSaves = {{._type = ClientSave::Intro, ._value = "1"}};
    Bench::Compare("request that stores something, by HTTP", [&] { stand.Ask("ClientSave", save); }, mostMilliseconds);
    Bench::Compare(
        "request that reads something, by HTTP", [&] { stand.Ask("ClientSaveGet", ReqParam()); }, mostMilliseconds);
    MeasurePaying(stand, "paying gold, with everything and 1,000 mails", 1);
    MeasurePaying(stand, "paying candles, which asks for all modifiers", 31);
    stand.Open(200);
    MeasurePaying(stand, "paying gold, over 200 open connections in turn", 1);
    Bench::Compare(
        "all 27 loaders of that player, one after another",
        [&] {
            for (auto name : loaders) stand.Ask(name, ReqParam());
        },
        loginMilliseconds);
    Bench::CompareMeasured("claiming 1,000 mails", [&] { return MeasureClaim(stand); }, 200);
    MeasureSweep(stand);
    stand.AddAccounts(100'000);
    MeasurePaying(stand, "paying gold among 100,000 accounts", 1);
    MeasureStandings(stand);

    TableManager::ClearData();
    Files::RemoveRoots();
});

}  // namespace
