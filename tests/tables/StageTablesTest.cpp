#include "base/time/Clock.h"
#include "support/FakePlayerFacts.h"
#include "support/LogLines.h"
#include "support/TablesFixture.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

namespace {

class StageTablesTest : public TablesFixture {
protected:
    static Row<DesignStageData> Stage(int id) { return TableManager::Get<DesignStage>().GetData(id); }
    static Row<DesignWorldData> World(int id) { return TableManager::Get<DesignWorld>().GetData(id); }

    FakePlayerFacts player;
};

TEST_F(StageTablesTest, StagesOfAWorldFollowEachOther) {
    Load({{"world", "<a id='1' worldMakeType='1'/><a id='2' worldMakeType='3'/>"},
          {"stage",
           "<a id='12' world='1' stage='2'/>"
           "<a id='11' world='1' stage='1'/>"
           "<a id='11' world='1' stage='3'/>"
           "<a id='21' world='2' stage='1' openStage='0'/>"
           "<a id='22' world='2' stage='2' openStage='1'/>"
           "<a id='23' world='2' stage='3' openStage='1,2'/>"
           "<a id='31' world='3' stage='1'/>"}});
    auto& stages = TableManager::Get<DesignStage>();
    EXPECT_EQ(stages.GetFirstStage(1), 1);
    EXPECT_EQ(stages.GetLastStage(1), 2) << "the repeated row does not count";
    EXPECT_EQ(stages.GetLastStage(9), 0);
    EXPECT_EQ(Ids(stages.FindStage(11, 21)), (std::vector{12, 11, 11, 21}));
    EXPECT_EQ(Ids(stages.GetNextStage(2, 1)), (std::vector{22, 23}));
    EXPECT_TRUE(stages.GetNextStage(2, 3).empty());

    std::pair<int, int> next[] = {{11, 12}, {12, 0}, {21, 0}, {22, 23}, {23, 0}, {31, 0}};
    for (auto [id, follower] : next) EXPECT_EQ(Stage(id)->NextOpenStageId(), follower) << id;

    EXPECT_EQ(LoadError({{"stage", "<a id='1' world='1' stage='1'/><a id='2' world='1' stage='1'/>"}}),
              "DesignStage: row 2: the key 1 is used twice");
}

TEST_F(StageTablesTest, StageRewards) {
    Load({{"stage",
           "<a id='1' rewardItemType='5,5,6' rewardItemValue='10,20,30' rewardItemSeed='0,0,0'/>"
           "<a id='2' stage='2' randomRewardItemType='0,7' randomRewardItemValue='0,3' randomRewardItemSeed='100,1'/>"
           "<a id='3' stage='3' rewardRelicItem='1' randomRewardItemType='7' randomRewardItemValue='3' "
           "randomRewardItemSeed='1'/>"
           "<a id='4' stage='4' rewardItemType='1,2' rewardItemValue='8' rewardItemSeed='0,5,9'/>"
           "<a id='5' stage='5' banItem='51,7,52,51' hidden='4,0'/><a id='6' stage='6' hidden='4,5'/>"}});
    EXPECT_EQ(Stage(1)->GetRandomReward()->_count, 10);
    EXPECT_EQ(Stage(1)->ValidateRandomReward(5, 20)->_count, 20);
    EXPECT_FALSE(Stage(1)->ValidateRandomReward(6, 10));
    EXPECT_FALSE(Stage(1)->GetRandomSpecificReward(false));
    for (int i = 0; i < 20; ++i) EXPECT_EQ(Stage(2)->GetRandomSpecificReward(true)->_itemId, 7);
    EXPECT_TRUE(Stage(3)->GetSpeicificRewardList().empty()) << "it gives a relic";
    EXPECT_EQ(Stage(4)->GetRandomReward()->_itemId, 1) << "uneven lists end with the shortest";

    EXPECT_EQ(Stage(5)->_banItem, (std::vector{7, 51}));
    EXPECT_FALSE(Stage(5)->IsHidden());
    EXPECT_TRUE(Stage(6)->IsHidden());
    EXPECT_FALSE(Stage(1)->IsHidden());
}

TEST_F(StageTablesTest, WorldsAreOpenDuringTheirHours) {
    Load({{"world",
           "<a id='1' startTime='0' endTime='0' startDate='2024-05-10 00:00' endDate='2024-05-20 12:00'/>"
           "<a id='2'/>"
           "<a id='3' startTime='10:00,20:00' endTime='12:00,23:59' openDay='2,7,-1'/>"
           "<a id='4' startTime='22:00' endTime='02:00' openDay='9'/>"
           "<a id='5' dayLimit='1' timeLimit='5'/>"
           "<a id='6' timeLimit='5'/>"}});
    auto at = [](int day, int hour, int minute = 0, int second = 0) {
        return DateTime(2024, 5, day, hour, minute, second);  // the 14th is a Tuesday
    };
    TimeSpan tick(1);
    DateTime registered = at(14, 15);
    struct Case {
        int world;
        DateTime now;
        bool isOpen;
        std::optional<DateTime> registered = {};
    } cases[] = {
        {1, at(20, 12), true},
        {1, at(20, 12) + tick, false},
        {1, at(9, 23), false},
        {2, at(14, 12), false},
        {3, at(14, 12, 0, 59), true},
        {3, at(14, 12, 0, 59) + tick, false},
        {3, at(15, 11), false},
        {4, at(14, 23), false},
        {5, at(16, 0), true, registered},
        {5, at(16, 0) + tick, false, registered},
        {5, at(14, 14), false, registered},
        {6, at(14, 20), true, registered},
        {6, at(14, 20) + tick, false, registered},
        {1, at(14, 20), false, registered},
    };
    for (auto& [world, now, isOpen, registration] : cases)
        EXPECT_EQ(World(world)->IsActiveTime(now, registration).isActive, isOpen) << world << " at " << now.ToString();

    auto morning = World(3)->IsActiveTime(at(14, 11)), evening = World(3)->IsActiveTime(at(14, 21));
    EXPECT_EQ(morning.dayOfWeek, 2);
    EXPECT_EQ(morning.endHour->Hour(), 12);
    EXPECT_FALSE(evening.endHour) << "until the end of the day";

    LogLines log;
    Load({{"world", "<a id='7' startTime='10:00,20:00' endTime='12:00'/>"}});
    EXPECT_EQ(log.Count("id 7 error"), 1);
    EXPECT_TRUE(World(7)->IsActiveTime(at(14, 11)));
    EXPECT_FALSE(World(7)->IsActiveTime(at(14, 21)));
}

TEST_F(StageTablesTest, KindsOfWorlds) {
    using Event = DesignWorldData::WorldEvent;
    Load({{"world",
           "<a id='1' startDate='0' endDate='0' startTime='10:00' endTime='12:00'/>"
           "<a id='2' startDate='2024-05-10 00:00' endDate='2024-05-20 12:00'/>"
           "<a id='3' openDay='1' startTime='0' endTime='0'/>"
           "<a id='4' openDay='1' startTime='00:00' endTime='23:59'/>"
           "<a id='5' openDay='1' startDate='2024-05-10 00:00' endDate='2024-05-20 12:00'/>"}});
    std::pair<int, Event> cases[] = {
        {1, Event::Normal}, {2, Event::Advent}, {3, Event::Daliy}, {4, Event::TimeEvent}, {5, Event::TimeEvent}};
    for (auto [id, event] : cases) EXPECT_EQ(World(id)->GetWorldEvent(), event) << id;
}

TEST_F(StageTablesTest, WhatOpensAWorld) {
    Load({{"stage", "<a id='15' world='1' stage='5'/>"},
          {"world",
           "<a id='1'/><a id='2' openWorld='15'/><a id='3' openWorld='15'/><a id='4' openWorld='99'/>"
           "<a id='5' eventOpenCondition='1' eventOpenValue='3'/><a id='6' eventOpenCondition='2' eventOpenValue='15'/>"
           "<a id='7' eventOpenCondition='3' eventOpenValue='2'/><a id='8' eventOpenCondition='3' "
           "eventOpenValue='77'/><a id='9' eventOpenCondition='3' eventOpenValue='1' openWorld='15'/>"}});
    auto& worlds = TableManager::Get<DesignWorld>();
    EXPECT_EQ(worlds.FindOpenWorldFromStageId(15), (std::vector{2, 3, 9}));
    EXPECT_EQ(Ids(worlds.GetOpenConditionList()), (std::vector{5, 6, 7, 8, 9}));
    EXPECT_EQ(worlds.GetWorldIdRange(DesignWorldData::WorldType::Normal), std::pair(1, 9));

    Clock::Hold({2024, 5, 14, 0});  // 9:00 on the game clock
    player.createTime = {2024, 5, 11, 9, 1};
    for (int id : {5, 6, 7, 8}) EXPECT_FALSE(World(id)->CheckCondition()) << id;
    EXPECT_FALSE(World(9)->CheckWorld(1)) << "its own stage is not cleared";

    player.createTime = {2024, 5, 11, 9};
    player.clearWorlds = {1};
    player.clearStages = {{1, 5}};
    for (int id : {5, 6, 7}) EXPECT_TRUE(World(id)->CheckCondition()) << id;
    EXPECT_FALSE(World(8)->CheckCondition()) << "that world doesn't exist";
    EXPECT_TRUE(World(7)->CheckWorld(2));
    EXPECT_TRUE(World(9)->CheckWorld(1));
    EXPECT_FALSE(World(7)->CheckWorld(3));
    EXPECT_TRUE(World(5)->CheckWorld(0));
    EXPECT_FALSE(DesignWorld::IsOpen(4)) << "opened by a stage that doesn't exist";
    Clock::Release();
}

}  // namespace
