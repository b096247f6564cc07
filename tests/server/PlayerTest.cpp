#include <csignal>
#include <regex>

#include "base/numbers/Random.h"
#include "protocol/owned/Skin.h"
#include "protocol/requests/PlayerRecords.h"
#include "protocol/requests/TowerRecords.h"
#include "server/state/HotTimes.h"
#include "support/TestFolder.h"
#include "support/server/ServerFixture.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignTeamLevel.h"
#include "tables/missions/DesignSpecialMission.h"
#include "tables/shop/DesignDeleteItemSchedule.h"

namespace {

using enum AckParam::STATE;

constexpr int gold = 1, givenGems = 2, boughtGems = 12, candles = 31, bricks = 151, nameTag = 81;
const DateTime start(2024, 1, 1);

// Pays and grants whatever the request lists.
struct TradeReq : ReqParam {
    std::vector<ItemReward> _cost, _gain;
    bool _dies = false;  // between paying and granting

    MORE_FIELDS(ReqParam, _cost, _gain, _dies)
};

struct TradeAck : AckParam {
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;

    MORE_FIELDS(AckParam, _items, _itemMoneys)
};

void Trade(Visit& visit, const TradeReq& request, TradeAck& answer) {
    visit.player.Pay(request._cost);
    if (request._dies) std::raise(SIGKILL);
    if (!request._gain.empty()) visit.player.Grant(request._gain);
    visit.player.TakeChanges(answer);
}

class PlayerTest : public ServerFixture {
protected:
    PlayerTest() { game.Add(Trade); }

    // Returns the changes as "1: 3000>2900, 151: 5>6", or the error code if the server refuses.
    std::string Change(Player::Rewards cost, Player::Rewards gain = {}, DateTime time = DateTime::MinValue) {
        TradeReq request;
        request._cost = std::move(cost);
        request._gain = std::move(gain);
        request._time = time;
        const auto answer = client.Ask<TradeAck>(request);
        if (answer._result != STATE_SUCCESS) return fmt::format("refused {}", static_cast<int>(answer._result));

        std::vector<std::string> changes;
        auto note = [&](auto& things) {
            for (auto& thing : things)
                changes.push_back(fmt::format("{}: {}>{}", thing->_designId, thing->_prevCount, thing->_count));
        };
        note(answer._itemMoneys);
        note(answer._items);
        return fmt::format("{}", fmt::join(changes, ", "));
    }

    // Returns the mails as "61 x 20 from 1": item, count and mailbox row.
    std::string Mails() {
        std::vector<std::string> lines;
        for (auto& mail : WithPlayer([](Player& player) { return player.All<Storage>(); }))
            lines.push_back(fmt::format("{} x {} from {}", mail._itemId, mail._count, mail._mailBoxId));
        return fmt::format("{}", fmt::join(lines, ", "));
    }

    void LoginAt(DateTime time) {
        ConnectReq request;
        request._userKey = "pim";
        request._time = time;
        client.requestKey = client.Ask<ConnectAck>(request)._requestKey;
    }
};

TEST_F(PlayerTest, GetsTheStartKitOnce) {
    Change({{gold, 1}});
    client.Login("pim");

    const auto heroes = client.Ask<GetCharactersAck>(GetCharactersReq())._chars;
    ASSERT_EQ(heroes.size(), 2u);
    const auto parties = client.Ask<GetPartyAck>(GetPartyReq())._partyList;
    ASSERT_EQ(parties.size(), 8u);
    EXPECT_EQ(parties[0]._charIdxList, (std::vector<int64_t>{heroes[0]->_idx, heroes[1]->_idx, 0, 0, 0, 0, 0, 0}));
    EXPECT_EQ(parties[7]._charIdxList, std::vector<int64_t>(8));
    const auto tower = client.Ask<GetTowerAck>(GetTowerReq());
    EXPECT_EQ(tower._tower._level, 1);
    EXPECT_EQ(tower._deploySkill_idx, tower._towerSkillList.at(0)._idx);
    EXPECT_EQ(Count(gold), 2999);
    EXPECT_EQ(Count(candles), 60);
    EXPECT_EQ(Mails(), "61 x 20 from 1");
    for (auto& money : client.Ask<GetItemMoneysAck>(GetItemMoneysReq())._list)
        EXPECT_EQ(money->_prevCount, money->_count) << "otherwise missions would count the loaded items";
}

TEST_F(PlayerTest, PaysAllOrNothingAndReportsEachChangeOnce) {
    EXPECT_EQ(Change({{gold, 100}, {bricks, 6}}), "refused 27");
    EXPECT_EQ(Change({{gold, 2000}, {gold, 2000}}), "refused 27");
    EXPECT_EQ(Change({{gold, -5}}), "refused 0");
    EXPECT_EQ(Change({{999, 1}}), "refused 0");
    EXPECT_EQ(Change({{gold, 100}, {bricks, 5}}, {{gold, 30}, {boughtGems, 50}}), "1: 3000>2930, 12: 0>50, 151: 5>0");
    EXPECT_EQ(Change({{boughtGems, 120}}), "2: 100>0, 12: 50>30") << "free gems are spent first";
    EXPECT_EQ(Change({{givenGems, 31}}), "refused 27");
    EXPECT_EQ(Change({}, {{gold, INT64_MAX}, {999, 1}, {bricks, -1}}), "1: 2930>999999999");
    EXPECT_EQ(client.Ask<GetItemsAck>(GetItemsReq())._items.size(), 2u) << "the bricks are used up";
}

// The game loads all items and currencies only at a login. After that it relies on the changes in the responses.
TEST_F(PlayerTest, EachResponseListsEverythingItTookAndGave) {
    auto purse = [&] {
        std::map<int, int64_t> counts;
        WithPlayer([&](Player& player) {
            for (auto& item : player.All<Item>()) counts[item._designId] = item._count;
            for (auto& money : player.All<ItemMoney>()) counts[money._designId] = money._count;
        });
        return counts;
    };
    constexpr int ticket = 61, lens = 152, gear = 161, ink = 171, silk = 181, sketchOfPim = 200103;
    for (int itemId : {gold, givenGems, ticket, bricks, lens, gear, ink, silk, sketchOfPim}) SetCount(itemId, 100'000);
    WithPlayer([](Player& player) { player.Put(1, Skin{.designID = 1}); });
    const int64_t hero = client.Ask<GetCharactersAck>(GetCharactersReq())._chars.at(0)->_idx;
    const int64_t mail = WithPlayer([](Player& player) { return player.LastKey<Storage>(); });
    const std::pair<const char*, std::string> requests[] = {
        {"UpLevelCharacter", fmt::format(R"("_char":{{"_idx":{}}})", hero)},
        {"AssignCharacterMagic", R"("characterID":101)"},
        {"LevelUpSkin", R"("designSkinID":1)"},
        {"LevelUpTower", R"("_level":1)"},
        {"LevelUpTowerSkill", R"("_type":1,"_level":1)"},
        {"UpUpgrade", R"("_data":{"_designId":1})"},
        {"UseItem", fmt::format(R"("_itemId":{})", sketchOfPim)},
        {"RewardBookCharacter", R"("_characterId":[101])"},
        {"RewardCollection", R"("_collectionId":1)"},
        {"AchievementProgress", R"("_groupList":[25],"_curValueList":[5])"},
        {"AchievementReward", R"("_stepGroupList":[25])"},
        {"GetGoldEventReward", R"("_designGoldEventId":1,"_reqDayOfYear":1)"},
        {"RecvStorage", fmt::format(R"("_listData":[{{"_idx":{}}}])", mail)},
    };
    static const std::regex holding(R"re("_designId":(\d+),"_prevCount":\d+,"_count":(\d+))re");
    for (auto& [name, fields] : requests) {
        auto told = purse();
        const Envelope request{fmt::format(R"({{"_time":"2024-01-01T01:00:00",{}}})", fields), client.requestKey};
        const std::string answer = game.AnswerAsTester(name, request);
        for (std::sregex_iterator at(answer.begin(), answer.end(), holding), end; at != end; ++at)
            if (auto held = told.find(std::stoi(at->str(1))); held != told.end()) held->second = std::stoll(at->str(2));
        EXPECT_EQ(Json::Read<AckParam>(answer)._result, STATE_SUCCESS) << name;
        EXPECT_EQ(told, purse()) << name;
    }
}

TEST_F(PlayerTest, MoonbeamsRefillWithinAWeek) {
    constexpr int moonbeams = 33;
    EXPECT_EQ(Change({{moonbeams, 7}}), "33: 7>0");
    EXPECT_EQ(Change({{moonbeams, 7}}, {}, start.AddDays(8)), "33: 7>0");
}

TEST_F(PlayerTest, CandlesGrowBackUpToTheMaximumThatUpgradesRaise) {
    EXPECT_EQ(Change({{candles, 20}}), "31: 60>40");
    EXPECT_EQ(Change({{candles, 1}}, {}, start.AddSeconds(750)), "31: 42>41");
    EXPECT_EQ(Change({{candles, 1}}, {}, start.AddSeconds(901)), "31: 42>41") << "the period that had begun goes on";
    EXPECT_EQ(Change({{candles, 61}}, {}, start.AddDays(1)), "refused 27");
    WithPlayer([](Player& player) { player.Put(3, UpgradeData{._designId = 3, ._level = 1}); });
    EXPECT_EQ(Change({}, {{candles, 10}}, start.AddDays(2)), "31: 65>75");
    EXPECT_EQ(Change({{candles, 1}}, {}, start.AddDays(3)), "31: 75>74");
}

TEST_F(PlayerTest, VouchersAndLevelRewardsComeByMail) {
    EXPECT_EQ(Change({}, {{nameTag, 1}}), "");
    auto& levels = TableManager::Get<DesignTeamLevel>();
    WithPlayer([&](Player& player) { player.GrantExp(levels.GetData(2)->_teamExp); });
    std::string rewards;
    for (int level : {2, 3}) {
        auto& row = *levels.GetData(level);
        for (size_t i = 0; i < row._rewardItemType.size(); ++i)
            rewards += fmt::format(", {} x {} from 6", row._rewardItemType[i], row._rewardItemValue[i]);
    }
    EXPECT_EQ(Mails(), "61 x 20 from 1, 81 x 1 from 6" + rewards);

    WithPlayer([&](Player& player) {
        EXPECT_EQ(player.TeamLevel(), 3);
        player.GrantExp(levels._data.back()->_teamExp);
        const int64_t most = player.User()._exp;
        player.GrantExp(1);
        EXPECT_EQ(player.User()._exp, most) << "nothing more at the top";
    });
}

TEST_F(PlayerTest, AnOwnedHeroIsGrantedAsSketches) {
    WithPlayer([](Player& player) {
        EXPECT_EQ(player.GrantCharacter(103)->_equip, std::vector<bool>(6));
        EXPECT_FALSE(player.GrantCharacter(103));
        EXPECT_EQ(player.Count(200103), 5);
    });
}

TEST_F(PlayerTest, RandomDrawsDifferButAreRepeatable) {
    auto draws = [&](uint64_t seed) {
        Database::Transaction undone(game.GetDatabase());
        Visit visit{.database = game.GetDatabase(), .now = start, .seed = seed, .userId = userId};
        std::vector<int> numbers;
        for (int i = 0; i < 2; ++i) {
            visit.player.SeedDraws();
            numbers.push_back(Util::Next());
        }
        return numbers;
    };
    EXPECT_EQ(draws(7), draws(7));
    EXPECT_NE(draws(7), draws(8));
    EXPECT_NE(draws(7)[0], draws(7)[1]);
}

TEST_F(PlayerTest, FestivalItemsExpireOnTheirDateAndLaterOnesStay) {
    const DateTime end = TableManager::Get<DesignDeleteItemSchedule>()._data.front()->_date;
    SetCount(201, 3);
    LoginAt(end.AddDays(-1));
    EXPECT_EQ(Count(201), 3);
    EXPECT_EQ(Change({{201, 2}}, {}, end.AddMinutes(1)), "201: 3>1")
        << "the player kept playing, and open windows still show them";
    EXPECT_EQ(Change({{201, 1}}, {{201, 5}}, end.AddMinutes(2)), "201: 0>5");
    LoginAt(end.AddDays(1));
    EXPECT_EQ(Count(201), 5);

    LoginAt(TableManager::Get<DesignDeleteItemSchedule>()._data[1]->_date);
    EXPECT_EQ(Count(201), 0);
}

TEST_F(PlayerTest, FestivalItemsLastAsLongAsTheMarketPassCanBeClaimed) {
    int markets = 0;
    for (auto pass : TableManager::Get<DesignSpecialMission>()._data) {
        if (pass->_rewardKeepEndDate == DateTime::MaxValue) continue;
        ++markets;
        for (auto parting : TableManager::Get<DesignDeleteItemSchedule>()._data)
            EXPECT_FALSE(pass->_startDate <= parting->_date && parting->_date < pass->_rewardKeepEndDate)
                << parting->_date.ToString();
    }
    EXPECT_GT(markets, 0);
}

TEST_F(PlayerTest, APartyHoldsEachOwnedHeroOnlyOnce) {
    const int64_t maren = client.Ask<GetCharactersAck>(GetCharactersReq())._chars.at(0)->_idx;
    auto set = [&](int inUse, Party party, size_t times = 1) {
        SetPartyReq request;
        request._curSlot = inUse;
        request._partyList.assign(times, party);
        return client.Ask<SetPartyAck>(request);
    };
    const auto answer = set(3, {0, 3, {777, maren, maren}});
    EXPECT_EQ(answer._User._partySlot, 3);
    EXPECT_EQ(answer._partyList.at(2)._charIdxList, (std::vector<int64_t>{0, maren, 0, 0, 0, 0, 0, 0}));

    EXPECT_EQ(set(9, {0, 1, {}})._result, STATE_ERROR);
    EXPECT_EQ(set(1, {0, 0, {}})._result, STATE_ERROR);
    EXPECT_EQ(set(1, {0, 1, std::vector<int64_t>(11)})._result, STATE_ERROR);
    EXPECT_EQ(set(1, {0, 1, {}}, 1001)._result, STATE_ERROR);
    const Envelope wrongType{R"({"_time": "2024-01-02T00:00:00", "_curSlot": [1]})", client.requestKey};
    EXPECT_EQ(Json::Read<AckParam>(game.AnswerAsTester("SetParty", wrongType))._result, STATE_ERROR);
    EXPECT_EQ(client.Ask<GetPartyAck>(GetPartyReq())._partyList.at(0)._charIdxList.at(0), maren);
}

TEST_F(PlayerTest, OnlyTheIdsOfReportedHotTimesAreTrusted) {
    const DateTime wednesday(2024, 1, 3);
    ReqParam request;
    request._activeBuffGroup.resize(2);
    for (auto& group : request._activeBuffGroup) group._groupId = 3;
    const auto groups = HotTimes::Of(request, wednesday);
    ASSERT_EQ(groups.size(), 1u);
    EXPECT_TRUE(groups[0]->HasType(EventBuff::type::tower_levelUp_price_down));

    EXPECT_THROW(HotTimes::Of(request, wednesday.AddDays(1)), Refusal);
    request._activeBuffGroup[0]._groupId = 99;
    EXPECT_THROW(HotTimes::Of(request, wednesday), Refusal);
    EXPECT_EQ(HotTimes::Running(request, wednesday).size(), 1u);
}

// A server with its accounts in a file. It starts anew for each request.
class PlayerFileTest : public testing::Test {
protected:
    PlayerFileTest() { Crypto::SetKeys({.aes = std::string(32, 'k'), .scrambler = "s"}); }

    template <class Ack, class Req>
    Ack StartAndAsk(const char* name, const Req& request) {
        GameServer game(file, {});
        AddRequests(game);
        game.Add(Trade);
        return Json::Read<Ack>(game.AnswerAsTester(name, {Json::Write(request), requestKey}));
    }
    ConnectAck Login() {
        ConnectReq request;
        request._userKey = "pim";
        auto answer = StartAndAsk<ConnectAck>("Connect", request);
        requestKey = answer._requestKey;
        return answer;
    }
    int64_t Gold() { return StartAndAsk<GetItemMoneysAck>("GetItemMoneys", GetItemMoneysReq())._list.at(0)->_count; }

    LogLines log;
    ShippedTables tables;
    TestFolder folder;
    const std::filesystem::path file = folder.path / "accounts.db";
    std::string requestKey;
};

TEST_F(PlayerFileTest, ACrashBetweenPayingAndGrantingUndoesBoth) {
    Login();
    TradeReq request;
    request._cost = {{gold, 1000}};
    request._dies = true;
    EXPECT_EXIT(StartAndAsk<TradeAck>("Trade", request), testing::KilledBySignal(SIGKILL), "");
    EXPECT_EQ(Gold(), 3000);
}

TEST_F(PlayerFileTest, ARequestRepeatedAfterARestartIsNotPaidTwice) {
    Login();
    auto startAndSend = [&](const TradeReq& request) {
        HttpServer http;
        GameServer game(file, {});
        game.Add(Trade);
        game.Serve(http);
        GameClient client(http.Open("127.0.0.1", 0));
        std::jthread running([&] { http.Run(); });
        client.requestKey = requestKey;
        const auto result = client.Ask<TradeAck>(request)._result;
        http.Stop();
        return result;
    };
    TradeReq request;
    request._cost = {{gold, 1000}};
    request._time = Util::GetCurrentTime();
    EXPECT_EQ(startAndSend(request), STATE_SUCCESS);
    EXPECT_EQ(startAndSend(request), STATE_SIZE) << "the answer is lost for good";
    EXPECT_EQ(Gold(), 2000);

    request._time = request._time.AddSeconds(1);
    EXPECT_EQ(startAndSend(request), STATE_SUCCESS) << "another purchase";
    EXPECT_EQ(Gold(), 1000);
}

TEST_F(PlayerFileTest, StartingWritesNothingToTheDatabase) {
    Login();
    GameServer game(file, {});
    AddRequests(game);
    EXPECT_EQ(std::filesystem::file_size(file.string() + "-wal"), 0u);
}

TEST_F(PlayerFileTest, UpgradesAnOlderFileAndRefusesANewerOne) {
    const int id = Login()._User._id;
    {
        Database old(file);
        old.Run("DROP TABLE records");
        old.Run("UPDATE accounts SET name = 'Pim'");
        old.Run("PRAGMA user_version = 0");
    }
    const CUser user = Login()._User;
    EXPECT_EQ(user._id, id);
    EXPECT_EQ(user._name, "Pim");
    EXPECT_EQ(Gold(), 3000);

    Database(file).Run("PRAGMA user_version = 1000");
    EXPECT_THROW(Login(), std::runtime_error);

    folder.Write("accounts.db", std::string(5000, 'x'));
    try {
        Login();
        ADD_FAILURE() << "the file isn't a database any more";
    } catch (const std::runtime_error& error) {
        EXPECT_NE(std::string(error.what()).find(file.string()), std::string::npos) << error.what();
    }
}

}  // namespace
