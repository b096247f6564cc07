#include <regex>

#include "protocol/events/EventAccessData.h"
#include "protocol/events/EventLoginData.h"
#include "protocol/gacha/GachaBonusRecord.h"
#include "protocol/gacha/GachaRecord.h"
#include "protocol/missions/MissionData.h"
#include "protocol/missions/SpecialMissionData.h"
#include "protocol/progress/AdsRewardTimeData.h"
#include "protocol/progress/ShopRecord.h"
#include "protocol/progress/Stage.h"
#include "protocol/progress/World.h"
#include "protocol/requests/MailRecords.h"
#include "protocol/requests/ShopRecords.h"
#include "protocol/requests/SpecialMissionRecords.h"
#include "rules/StageProgress.h"
#include "server/state/Missions.h"
#include "support/server/ServerFixture.h"

namespace {

constexpr int candles = 31, festivalItem = 201, forReturningPlayers = 6;
const DateTime endOfFestival(2027, 1, 17, 23, 59);

class StoredTimesTest : public ServerFixture {
protected:
    CUser LoginAt(DateTime time) {
        ConnectReq request;
        request._userKey = "pim";
        request._time = time;
        const auto answer = client.Ask<ConnectAck>(request);
        client.requestKey = answer._requestKey;
        return answer._User;
    }

    // Returns all stored times after `now`, as "MissionData 21 _endDate 2024-01-10", sorted by kind and key.
    std::vector<std::string> TimesAfter(DateTime now) {
        static const std::regex time(R"re("(\w+)":"(\d{4}-\d\d-\d\d)T(\d\d:\d\d:\d\d)[^"]*")re");
        std::vector<std::string> found;
        for (auto kind : game.GetDatabase().All<std::string>("SELECT DISTINCT kind FROM records ORDER BY kind"))
            for (auto& [key, json] : game.GetDatabase().All<std::pair<int, std::string>>(
                     "SELECT key, json FROM records WHERE kind = ? ORDER BY key", kind))
                for (std::sregex_iterator at(json.begin(), json.end(), time), end; at != end; ++at)
                    if (DateTime::TryParse(at->str(2) + " " + at->str(3)) > now)
                        found.push_back(fmt::format("{} {} {} {}", kind, key, at->str(1), at->str(2)));
        return found;
    }
};

TEST_F(StoredTimesTest, FutureTimesFromAWrongClockBecomeNowButEndDatesStay) {
    const DateTime now = DateTime(2024, 1, 2).AddHours(12), ahead = now.AddDays(373);
    LoginAt(ahead);
    WithPlayer([&](Player& player) {
        player.Pay(ItemReward{candles, 10});
        player.Mail({{61, 1}}, MailRow::Reward);
        Stage stage;
        stage._clearTime = stage._dailySweepResetTime = ahead;
        player.Put(1, stage);
        player.Put(1, World{1, 3, ahead});
        player.Put(113, ShopRecord{113, ahead, 1, 1});
        player.Put(3, AdsRewardTimeData{AdsRewardType::loginBonus, ahead});
        player.Put(1, GachaRecord{._gachaGroupIdx = 1, ._changeTime = ahead});
        player.Put(1, GachaBonusRecord{._gachaBonusGroupId = 1, ._changeTime = ahead});
        player.Put(4, EventAccessUserData{{._eventIdx = 4}, {{1, ahead}, {2, now.AddHours(-1)}}});
        EventLoginUserData card;
        card._loginEventStartTime = ahead.Date().AddDays(-1);
        card._listData = {{1, true}, {2, true}};
        player.Put(1, card);

        MissionData begunAhead, running;
        begunAhead._missionId = 21;
        begunAhead._startDate = ahead;
        begunAhead._endDate = ahead.Date().AddDays(8);
        running._missionId = 41;
        running._startDate = now.AddHours(-4);
        running._endDate = now.AddHours(44);
        player.Put(21, begunAhead);
        player.Put(41, running);
        player.Put(3, SpecialMissionGroupData{3, 5, true, ahead, ahead.Date().AddDays(15)});
        player.Put(6, SpecialMissionGroupData{6, 5, true, now.AddDays(-1), now.Date().AddDays(9)});
        player.Put(1, ShopMonthly{1, ahead, ahead.Date().AddDays(30), ahead});
        player.Put(2, ShopMonthly{2, now.AddDays(-2), now.Date().AddDays(28), now.AddHours(-1)});
        player.Save(ClientSave::AdsCoolTimeLastUpdateTime, "2023-12-31 10:00:00," + ahead.ToString());
    });

    const CUser user = LoginAt(now);
    EXPECT_LE(user._prevConnectTime, now);
    EXPECT_EQ(TimesAfter(now), (std::vector<std::string>{
                                   "MissionData 21 _endDate 2025-01-17",
                                   "MissionData 41 _endDate 2024-01-04",
                                   "MissionData 53 _endDate 2025-01-17",
                                   "ShopMonthly 1 _endTime 2025-02-08",
                                   "ShopMonthly 2 _endTime 2024-01-30",
                                   "SpecialMissionGroupData 3 _endDate 2025-01-24",
                                   "SpecialMissionGroupData 6 _endDate 2024-01-11",
                                   "Storage 12 _createTime 2025-01-09",
                               }))
        << "what started in the future ends later";
    WithPlayer([&](Player& player) {
        EXPECT_EQ(player.FindSave(ClientSave::AdsCoolTimeLastUpdateTime)->_value,
                  "2023-12-31 10:00:00," + now.ToString());
        EXPECT_EQ(player.FindSave(ClientSave::AdsCoolTimeLastUpdateTime)->_prevUpdateTime, now);
        EXPECT_EQ(player.Find<EventLoginUserData>(1)->LastStampDay(), now.Date());
        EXPECT_EQ(player.Count(candles), 50);
    });
    LoginAt(now.AddMinutes(31));
    EXPECT_GT(Count(candles), 50) << "they grow back";
}

TEST_F(StoredTimesTest, LoggingInWithAWrongClockLosesNothing) {
    constexpr int gold = 1, packageId = 117, worldId = 19;
    const DateTime now(2026, 12, 27, 12), yesterday = now.AddDays(-1);
    const SpecialMissionRewardData claimed{forReturningPlayers, 5, true, gold, yesterday};
    auto ask = [&]<class Ack>(Ack, auto request, DateTime time) {
        request._time = time;
        return client.Ask<Ack>(request);
    };
    auto belongings = [&](DateTime time) {
        LoginAt(time);
        const auto passes = ask(GetSpecialMissionAck(), GetSpecialMissionReq(), time)._specialMissionGroupList;
        const auto bought = std::ranges::count_if(
            passes, [&](auto& pass) { return pass._isPremium && pass._lastValue == 5 && pass._endDate > time; });
        const bool isClaimed =
            WithPlayer([&](Player& player) { return player.Has<SpecialMissionRewardData>(Missions::KeyOf(claimed)); });
        const auto packages = ask(GetShopMonthlyAck(), GetShopMonthlyReq(), time)._list;
        const auto mails = ask(GetStorageAck(), GetStorageReq(), time)._listData;
        const bool isWorldOpen = WithPlayer([&](Player& player) { return player.Stages().IsActiveAt(worldId, time); });
        return std::vector<int64_t>{std::ranges::count(mails, gold, &Storage::_itemId),
                                    Count(festivalItem),
                                    bought,
                                    isClaimed,
                                    std::ranges::count(packages, packageId, &ShopMonthly::_shopId),
                                    isWorldOpen};
    };
    LoginAt(yesterday);
    WithPlayer([&](Player& player) {
        player.Mail({{gold, 1}, {gold, 2}}, MailRow::Reward);
        player.SetCount(festivalItem, 30);
        for (int id : {3, forReturningPlayers})
            player.Put(id, SpecialMissionGroupData{id, 5, true, yesterday, yesterday.Date().AddDays(15)});
        player.Put(Missions::KeyOf(claimed), claimed);
        player.Put(packageId, ShopMonthly{packageId, yesterday, yesterday.Date().AddDays(30), yesterday});
        const Registration world{Registration::worldOpen, worldId, yesterday};
        player.Put(Missions::KeyOf(world), world);
    });
    const std::vector<int64_t> all = {2, 30, 2, 1, 1, 1};
    ASSERT_EQ(belongings(now), all);
    const TimeSpan far = TimeSpan::FromHours(5 * 7 * 24 + 9);
    const std::vector<DateTime> wrong[] = {
        {DateTime(2000, 1, 1)}, {now - far}, {now + far, now.AddDays(150)}, {now + far}};
    for (auto& starts : wrong) {
        for (auto time : starts) {
            belongings(time);
            WithPlayer([](Player& player) {  // the player wins a battle
                auto pass = *player.Find<SpecialMissionGroupData>(forReturningPlayers);
                pass._lastValue = std::max<int64_t>(pass._lastValue, 1);
                player.Put(forReturningPlayers, pass);
            });
        }
        EXPECT_EQ(belongings(now), all) << starts.back().ToString();
    }
}

TEST_F(StoredTimesTest, FestivalItemsComeBackOnlyWhileTheirFestivalLasts) {
    auto countAt = [&](double hours) {
        LoginAt(endOfFestival.AddHours(hours));
        return Count(festivalItem);
    };
    countAt(-50);
    SetCount(festivalItem, 30);
    EXPECT_EQ(countAt(10), 0);
    EXPECT_EQ(countAt(1), 0) << "the festival has ended";
    EXPECT_EQ(countAt(-5), 30);

    EXPECT_EQ(countAt(100 * 24), 0);
    SetCount(festivalItem, 5);
    EXPECT_EQ(countAt(200 * 24), 0);
    EXPECT_EQ(countAt(-4), 35) << "both amounts belong to festivals that haven't ended yet";
    SetCount(festivalItem, 15);
    EXPECT_EQ(countAt(300 * 24), 0);
    EXPECT_EQ(countAt(-3), 15) << "spent items don't come back";
}

TEST_F(StoredTimesTest, AnEndedPassNeverReplacesANewerOne) {
    const SpecialMissionRewardData claimed{forReturningPlayers, 5, false};
    auto isClaimedAt = [&](DateTime time) {
        LoginAt(time);
        return WithPlayer(
            [&](Player& player) { return player.Has<SpecialMissionRewardData>(Missions::KeyOf(claimed)); });
    };
    LoginAt(endOfFestival.AddDays(-40));
    LoginAt(endOfFestival.AddDays(-30));
    WithPlayer([&](Player& player) { player.Put(Missions::KeyOf(claimed), claimed); });
    EXPECT_TRUE(isClaimedAt(endOfFestival.AddDays(-29)));
    for (auto time : {endOfFestival.AddHours(10), endOfFestival.AddHours(1)}) EXPECT_FALSE(isClaimedAt(time));
    isClaimedAt(DateTime(2000, 1, 1));
    EXPECT_FALSE(isClaimedAt(endOfFestival.AddHours(2))) << "a clock that was behind has changed nothing";

    auto passAt = [&](DateTime time) {
        LoginAt(time);
        return WithPlayer([](Player& player) { return *player.Find<SpecialMissionGroupData>(forReturningPlayers); });
    };
    auto bought = passAt(endOfFestival.AddDays(60));
    bought._isPremium = true;
    WithPlayer([&](Player& player) { player.Put(forReturningPlayers, bought); });
    EXPECT_TRUE(passAt(endOfFestival.AddHours(3))._isPremium) << "the player has paid for it, even if on a later date";
}

TEST_F(StoredTimesTest, APassBoughtWhileTheClockIsBehindIsPremiumOnceItIsCorrected) {
    constexpr int gems = 2, goldenPass = 154;
    auto isGoldenAt = [&](DateTime time) {
        LoginAt(time);
        return WithPlayer(
            [](Player& player) { return player.Find<SpecialMissionGroupData>(forReturningPlayers)->_isPremium; });
    };
    // The player returns twice. Then the clock goes back: by some weeks when they already have the second pass, or to
    // the year 2000 before they get it.
    for (bool hasSecond : {true, false}) {
        const DateTime first(hasSecond ? 2024 : 2026, 2, 1, 12), second = first.AddDays(20);
        const DateTime behind = hasSecond ? first.AddDays(1) : DateTime(2000, 1, 1);
        EXPECT_FALSE(isGoldenAt(first));
        if (hasSecond) LoginAt(second);
        LoginAt(behind);
        WithPlayer([](Player& player) {
            player.EraseAll<ShopRecord>();
            player.SetCount(gems, 200);
        });
        BuyItemReq request;
        request._buyType = DesignShopData::BuyType::Item;
        request._shopId = goldenPass;
        request._buyCount = 1;
        request._time = behind.AddMinutes(1);
        client.Ask<BuyItemAck>(request);
        EXPECT_EQ(Count(gems), 0);
        EXPECT_TRUE(isGoldenAt(second.AddHours(1))) << hasSecond;
        EXPECT_FALSE(isGoldenAt(second.AddDays(30))) << "the player has paid for only one";
    }
}

}  // namespace
