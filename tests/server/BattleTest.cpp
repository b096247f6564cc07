#include "protocol/owned/Party.h"
#include "protocol/owned/Storage.h"
#include "protocol/requests/AccountRecords.h"
#include "protocol/requests/BattleRecords.h"
#include "protocol/requests/TestRecords.h"
#include "support/Edit.h"
#include "support/server/ServerFixture.h"
#include "tables/missions/DesignEventBuff.h"
#include "tables/shop/DesignItem.h"
#include "tables/stages/DesignRelicItem.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

namespace {

constexpr int gold = 1, candle = 31, speed = 51, polish = 53, key = 54, luckyButton = 55, lantern = 56, paper = 121;

// Stage 1 costs 4 candles, and 3 once it is cleared; it always gives 20 experience, 50 gold and 2 sheets of paper.
class BattleTest : public ServerFixture {
protected:
    BattleTest() {
        auto& stage = Edit<DesignStage>(1);
        stage._needItemValue = 4, stage._clearDiscount = 0.75f, stage._rewardTeamExp = 20, stage._dailySweepCount = 10;
        stage._fixedRewardItemType = {gold}, stage._fixedRewardItemValue = {50};
        stage._rewardItemType = {paper}, stage._rewardItemValue = {2}, stage._rewardItemSeed = {1};
        stage._firstRewardItemType = 2, stage._firstRewardItemValue = 7;
        Edit<DesignRelicItem>(stage._rewardRelicItem)._grades = {0, 1, 2, 3, 4};
        SetCount(gold, 0), SetCount(2, 0), SetCount(candle, 60);
    }

    static BattleStageReq Win(int worldId, int stage, std::vector<int> items = {}) {
        BattleStageReq request;
        request._worldId = worldId, request._stage = stage, request._battleResult = BattleStageReq::Win;
        request._useItem = std::move(items);
        return request;
    }
    static BattleStageReq Sweep(int runs, std::vector<int> items = {}) {
        auto request = Win(1, 1, std::move(items));
        request._sweepCount = runs;
        return request;
    }
    static BattleStageReq At(DateTime time, BattleStageReq request) { return request._time = time, request; }
    BattleStageAck Report(const BattleStageReq& request) { return client.Ask<BattleStageAck>(request); }
    bool IsTaken(const BattleStageReq& request) { return Report(request)._result == AckParam::STATE_SUCCESS; }
    void ClearUpTo(int stage) {
        TestClearStageReq request;
        request._worldId = 1, request._stage = stage;
        client.Ask<TestClearStageAck>(request);
    }
    static std::string Text(const std::vector<ItemReward>& rewards) {
        std::string text;
        for (auto& reward : rewards) text += fmt::format("{}x{} ", reward._itemId, reward._count);
        return text;
    }
};

TEST_F(BattleTest, AWinIsStoredAsReportedAndTheFirstRewardIsGivenOnce) {
    const auto first = Report(Win(1, 1));
    EXPECT_EQ(Text(first._firstRewards) + Text(first._fixedRewardList) + Text(first._rewardList), "2x7 1x50 121x2 ");
    EXPECT_EQ(first._getExp, 20);
    EXPECT_EQ(first._User._exp, 20);
    for (auto& money : first._itemMoneys) EXPECT_EQ(money->_count, Count(money->_designId));
    EXPECT_EQ(first._itemMoneys.size() + first._items.size(), 4u);

    const auto second = Report(Win(1, 1));
    EXPECT_TRUE(second._firstRewards.empty());
    EXPECT_EQ(second._stage->_playCount, 2);
    EXPECT_EQ(second._stage->_idx, first._stage->_idx);
    EXPECT_EQ(std::vector({Count(gold), Count(2), Count(paper), Count(candle)}), (std::vector<int64_t>{100, 7, 4, 53}));
}

TEST_F(BattleTest, AfterAnUpdateAnOldGameMayOnlyReportItsFinishedFight) {
    game.SetTablesChecksum(2);
    auto fight = Win(1, 1), sweep = Sweep(1);
    fight._version.XML_CRC = sweep._version.XML_CRC = 1;
    EXPECT_TRUE(IsTaken(fight));
    EXPECT_EQ(Report(sweep)._blockInfo._type, BlockInfo::INVALID_XML_VERSION);
    EXPECT_EQ(Count(candle), 56);
    sweep._version.XML_CRC = 2;
    EXPECT_TRUE(IsTaken(sweep));
}

TEST_F(BattleTest, AHeroWithoutATableRowDoesNotInvalidateTheFight) {
    WithPlayer([](Player& player) {
        Character hero;
        hero._idx = hero._designId = 9999;
        player.Put(9999, hero);
        player.Put(1, Party{._slot = 1, ._charIdxList = {9999}});
    });
    EXPECT_TRUE(IsTaken(Win(1, 1)));
}

TEST_F(BattleTest, ALossCostsThePriceAndGivesNothing) {
    SetCount(speed, 2);
    auto request = Win(1, 1, {speed});
    request._battleResult = BattleStageReq::Lose;
    const auto answer = Report(request);
    EXPECT_FALSE(answer._stage);
    EXPECT_EQ(answer._User._exp, 0);
    EXPECT_EQ(std::vector({Count(gold), Count(speed), Count(candle)}), (std::vector<int64_t>{0, 1, 56}));
    EXPECT_FALSE(IsTaken(Win(1, 2)));
}

TEST_F(BattleTest, OnlyOwnedAndAllowedItemsTakeEffect) {
    auto& stage = Edit<DesignStage>(1);
    stage._randomRewardItemType = {0, 131}, stage._randomRewardItemValue = {0, 1};
    stage._randomRewardItemSeed = {1'000'000, 1};
    stage._banItem = {speed}, stage._rewardRelicItem = 0;
    for (int item : {speed, key, luckyButton}) SetCount(item, 5);
    WithPlayer([](Player& player) {
        player.Save(ClientSave::StageRandomRewardDouble,
                    std::to_string(ItemReward{paper}.GetDesignItem()->_randomRewardType));
    });

    const auto answer = Report(Win(1, 1, {speed, key, luckyButton, luckyButton, lantern, gold, 99999}));
    EXPECT_EQ(Text(answer._rewardList) + Text(answer._specificRewardList), "121x8 131x1 ");
    EXPECT_EQ(answer._getExp, 20);
    EXPECT_EQ(std::vector({Count(speed), Count(key), Count(luckyButton), Count(gold)}),
              (std::vector<int64_t>{5, 4, 4, 50}));

    SetCount(lantern, 1);
    const auto next = Report(Win(1, 1, {lantern}));
    EXPECT_EQ(next._getExp, 40);
    EXPECT_TRUE(next._specificRewardList.empty());
}

TEST_F(BattleTest, AFightUsesTheLowestPriceOfTheHourBeforeItsReport) {
    const DateTime end(2024, 1, 6, 12);
    auto& group = Edit(TableManager::Get<DesignEventBuffGroup>()._data.front());
    group._endTime = end, group._dayOfWeek = 7, group._characterId = {}, group._fromStage = 2;
    auto& buff = Edit(TableManager::Get<DesignEventBuff>().GetDataList(group._groupId).front());
    buff._type = static_cast<int>(EventBuff::type::battle_ap_amount_down), buff._strValueList = "0.5",
    buff._conditions = {};

    // Returns the price of a fight that is reported this long after the end of the hot time, without naming it.
    auto price = [&](int minutesLater, const BattleStageReq& report) {
        ClientSaveGetReq first;  // lets the candles grow back up to that moment
        first._time = end.AddMinutes(minutesLater);
        client.Ask<AckParam>(first);
        SetCount(candle, 10);
        EXPECT_TRUE(IsTaken(At(first._time, report)));
        return 10 - Count(candle);
    };
    ClearUpTo(1);
    EXPECT_EQ(price(58, Win(1, 1)), 3) << "the player hasn't reached the stage for it";
    group._fromStage = 1;
    EXPECT_EQ(price(59, Win(1, 1)), 2);
    EXPECT_EQ(price(61, Win(1, 1)), 3);
    EXPECT_EQ(price(59, Sweep(1)), 3);
}

TEST_F(BattleTest, HotTimeBonusesAreAddedUnlessTheHotTimeIsOver) {
    const DateTime saturday(2024, 1, 6, 12), sunday(2024, 1, 7, 12);
    auto request = Win(1, 1);
    request._activeBuffGroup.resize(2);
    request._activeBuffGroup[0]._groupId = 1, request._activeBuffGroup[1]._groupId = 2;

    const auto onSaturday = Report(At(saturday, request));
    EXPECT_EQ(onSaturday._getEventBuffExp, 10);
    EXPECT_EQ(onSaturday._User._exp, 30);
    EXPECT_TRUE(onSaturday._getEventBuffRewardList.empty());

    const auto onSunday = Report(At(sunday, request));
    EXPECT_EQ(onSunday._getEventBuffExp, 0);
    EXPECT_EQ(Text(onSunday._getEventBuffRewardList), "121x1 ");
    EXPECT_EQ(Count(paper), 5);
}

TEST_F(BattleTest, ARelicForMoreGoldRaisesOnlyTheGold) {
    auto& stage = Edit<DesignStage>(1);
    stage._fixedRewardItemValue = stage._rewardItemValue = {1000};
    TestGetRelicReq relic;
    relic._relicId = 13, relic._relicGrade = 1;
    client.Ask<TestGetRelicAck>(relic);
    const auto answer = Report(Win(1, 1));
    EXPECT_GT(answer._fixedRewardList.at(0)._count, 1000);
    EXPECT_EQ(Text(answer._rewardList), "121x1000 ");
}

TEST_F(BattleTest, SweepsAreLimitedPerDayAndStopAtTheChosenRelic) {
    auto& relic = Edit<DesignRelicItem>(Edit<DesignStage>(1)._rewardRelicItem);
    relic._seeds = {1, 0, 0, 0, 0}, relic._rewardClearCount = {0, 3, 5, 50, 90};
    EXPECT_FALSE(IsTaken(Sweep(1))) << "not cleared yet";
    EXPECT_FALSE(Report(Win(1, 1))._isRelicGet);
    for (int runs : {-1, 11, 301}) EXPECT_FALSE(IsTaken(Sweep(runs))) << runs;

    SetCount(lantern, 1);
    auto request = Sweep(10, {lantern});
    request._stopRelicGrade = 2;
    const auto answer = Report(request);
    EXPECT_EQ(answer._relicItemGrade, 2);
    EXPECT_EQ(answer._stage->_dailySweepCount, 4);
    EXPECT_EQ(answer._getExp, 100) << "one lantern counts for only one run";
    EXPECT_EQ(Count(candle), 60 - 4 - 4 * 3);

    EXPECT_FALSE(IsTaken(Sweep(7)));
    EXPECT_FALSE(Report(Sweep(6))._isRelicGet) << "it isn't better than the one the player has";
    EXPECT_EQ(Report(At(DateTime(2024, 1, 2), Sweep(1)))._stage->_dailySweepCount, 1);
}

TEST_F(BattleTest, PolishRaisesANewRelicUpToTheBestGrade) {
    auto& relic = Edit<DesignRelicItem>(Edit<DesignStage>(1)._rewardRelicItem);
    relic._grades = {0, 1, 2, 3, 4, 5, 6};
    SetCount(polish, 5);
    const struct {
        const char* what;
        std::vector<int> seeds, rewardClearCount;
        int grade;
    } wins[] = {
        {"nothing comes", {1}, {0}, 0},
        {"it is drawn", {0, 1}, {0}, 2},
        {"it comes with the third win", {1}, {0, 1, 2, 3}, 4},
        {"that one is no longer new", {1}, {0, 1, 2, 3}, 0},
        {"the best is drawn", {0, 0, 0, 0, 0, 0, 1}, {0}, 6},
    };
    for (auto& win : wins) {
        relic._seeds = win.seeds, relic._rewardClearCount = win.rewardClearCount;
        EXPECT_EQ(Report(Win(1, 1, {polish}))._relicItemGrade, win.grade) << win.what;
    }
}

TEST_F(BattleTest, OnlyReachableStagesAreAccepted) {
    auto unknownResult = Win(1, 1);
    unknownResult._battleResult = 2;
    for (auto& request : {Win(1, 2), Win(1, 999), Win(2, 1), unknownResult}) EXPECT_FALSE(IsTaken(request));

    ClearUpTo(20);
    SetCount(candle, 500);
    const struct {
        const char* what;
        BattleStageReq request;
        bool isTaken;
    } steps[] = {
        {"a fragment that isn't open yet", Win(12, 3), false},
        {"the first one", Win(12, 1), true},
        {"the same one again, which can be played only once", Win(12, 1), false},
        {"one way of a fork", Win(12, 3), true},
        {"the way that this has closed", Win(12, 5), false},
        {"a trial above the team's level", Win(14, 2), false},
        {"a weekend's world on a Friday", At(DateTime(2024, 1, 5, 12), Win(13, 1)), true},
        {"a fight that ends after it has closed", At(DateTime(2024, 1, 8, 0, 59), Win(13, 1)), true},
        {"but not an hour after", At(DateTime(2024, 1, 8, 1, 1), Win(13, 1)), false},
    };
    for (auto& step : steps) EXPECT_EQ(IsTaken(step.request), step.isTaken) << step.what;
}

TEST_F(BattleTest, ATrialIsFreeAndRewardsOnlyTheFirstWin) {
    ClearUpTo(20);
    const auto first = Report(Win(14, 1)), second = Report(Win(14, 1));
    EXPECT_EQ(first._relicItemGrade, Edit<DesignRelicItem>(first._relicItem).GetMaxGrade());
    EXPECT_EQ(first._firstRewards.size(), 1u);
    EXPECT_TRUE(second._items.empty() && second._itemMoneys.empty() && !second._isRelicGet);
    EXPECT_EQ(std::vector({Count(gold), Count(candle), second._User._exp}), (std::vector<int64_t>{0, 60, 0}));
}

TEST_F(BattleTest, TheLastStageOfAWorldMailsItsRewardOnce) {
    const int last = TableManager::Get<DesignStage>().GetLastStage(1);
    ClearUpTo(last - 1);
    Edit<DesignStage>(last)._rewardTeamExp = 0;
    auto mails = [&] { return WithPlayer([](Player& player) { return player.All<Storage>().size(); }); };
    const size_t before = mails();
    Report(Win(1, last));
    Report(Win(1, last));
    EXPECT_EQ(mails(), before + 1);
}

}  // namespace
