#include "base/time/Clock.h"
#include "support/FakePlayerFacts.h"
#include "support/LogLines.h"
#include "support/TablesFixture.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"
#include "tables/missions/DesignSpecialMission.h"

namespace {

class MissionTablesTest : public TablesFixture {
protected:
    static Row<DesignMissionData> Mission(int id) { return TableManager::Get<DesignMission>().GetData(id); }
    static Row<DesignMissionListData> Task(int id) { return TableManager::Get<DesignMissionList>().GetData(id); }
    static Row<DesignAchievementData> Achievement(int id) { return TableManager::Get<DesignAchievement>().GetData(id); }
    static Row<DesignSpecialMissionData> Pass(int id) { return TableManager::Get<DesignSpecialMission>().GetData(id); }

    FakePlayerFacts player;
    const DateTime now = {2024, 5, 14, 9};
};

TEST_F(MissionTablesTest, ConditionsOfMissionsAndPasses) {
    const char* rows =
        "<a id='1' conditionType='1'/><a id='2' conditionType='2' conditionValue='3'/>"
        "<a id='3' conditionType='3' conditionValue='7'/><a id='4' conditionType='4' conditionValue='15'/>"
        "<a id='5' conditionType='5' conditionValue='20'/><a id='6' conditionType='6'/>"
        "<a id='7' conditionType='7' conditionValue='2'/><a id='8' conditionType='4' conditionValue='99'/>"
        "<a id='9' conditionType='7' conditionValue='99'/>";
    Load({{"stage", "<a id='15' world='1' stage='5'/>"},
          {"world", "<a id='2' openWorld='15'/>"},
          {"mission", rows},
          {"specialMission", rows}});
    struct Case {
        int id;
        bool atFirst, later;
    } cases[] = {{1, true, true},   {2, true, true},  {3, true, true},   {4, false, true}, {5, false, true},
                 {6, false, false}, {7, false, true}, {8, false, false}, {9, false, false}};
    for (auto& [id, atFirst, later] : cases) {
        player.clearStages.clear();
        player.teamLevel = 19;
        EXPECT_EQ(Mission(id)->CheckCondition(), atFirst) << id;
        player.clearStages = {{1, 5}};
        player.teamLevel = 20;
        EXPECT_EQ(Mission(id)->CheckCondition(), later) << id;
        EXPECT_EQ(Pass(id)->CheckCondition(), later || id == 6) << id;
    }
    EXPECT_TRUE(Mission(1)->CheckWorld(0));
    EXPECT_TRUE(Mission(7)->CheckWorld(2));
    EXPECT_FALSE(Mission(7)->CheckWorld(1));

    // The account is three and a half days old, and the player is back after seven days.
    player.createTime = now.AddDays(-3.5);
    player.lastConnectTime = now;
    player.prevConnectTime = now.AddDays(-7);
    EXPECT_EQ(Ids(TableManager::Get<DesignMission>().GetMissionListAtLogin(now)), (std::vector{1, 3}));
    player.createTime = now.AddDays(-3);
    player.prevConnectTime = now.AddDays(-6.9);
    EXPECT_EQ(Ids(TableManager::Get<DesignMission>().GetMissionListAtLogin(now)), (std::vector{1, 2}));
}

TEST_F(MissionTablesTest, ListsOnlyMissionsThatAreOpen) {
    Load({{"mission",
           "<a id='1' order='2' startDate='2024-05-14 09:00' stepGroup='4' step='1'/>"
           "<a id='2' order='2' endDate='2024-05-14 09:01' stepGroup='4' step='2' category='2'/>"
           "<a id='3' order='1' endDate='2024-05-14 09:00'/>"
           "<a id='4' order='1' startDate='2024-05-14 09:01'/>"
           "<a id='5' order='1' step='2'/>"
           "<a id='6' order='1' replay='1' limitedServer='3'/>"}});
    auto& missions = TableManager::Get<DesignMission>();
    Clock::Hold(now.AddHours(-9));
    EXPECT_EQ(Ids(missions.GetMissionList()), (std::vector{6, 1}));
    player.completedMissions = {1};
    player.missionEnds = {{3, now.AddDays(1)}, {4, now.AddDays(1)}, {1, now}};
    EXPECT_EQ(Ids(missions.GetMissionList()), (std::vector{3, 6, 2}));
    EXPECT_EQ(Ids(missions.GetMissionList(DesignMissionData::CategoryType::Special)), std::vector{2});
    Clock::Release();

    EXPECT_EQ(missions.GetNextStep(1)->_id, 2);
    EXPECT_FALSE(missions.GetPrevStep(1));
    EXPECT_FALSE(missions.GetPrevStep(5)) << "it isn't part of a chain";
    EXPECT_EQ(Ids(missions.GetDailyMissionList(now)), std::vector{6});
    EXPECT_EQ(Ids(missions.GetMissionListAtAnytime({6, 1, 3}, now, 3)), (std::vector{6, 1}));
    EXPECT_EQ(Ids(missions.GetMissionListAtAnytime({6, 1, 3}, now, 2)), std::vector{1});
    LogLines log;
    missions.SetDataToServer(2);
    EXPECT_FALSE(missions.GetData(6));
    EXPECT_EQ(missions.GetNextStep(1)->_id, 2);
}

TEST_F(MissionTablesTest, InvalidMissionsAreRejected) {
    std::pair<const char*, const char*> cases[] = {
        {"<a id='57' category='1'/>", "abnormal category(1) - 57"},
        {"<a id='12' replay='1' conditionType='3'/>", "designMission._conditionType == NewUser || ReturnUser - 12,3"},
        {"<a id='30' replay='2' timeLimit='5' dayLimit='7'/>", "0 < designMission._timeLimit - 30,5"},
        {"<a id='30' replay='2' dayLimit='7'/>", "0 < designMission._dayLimit - 30,7"},
    };
    for (auto& [row, message] : cases) {
        auto error = LoadError({{"mission", row}});
        EXPECT_TRUE(error.ends_with(message)) << error;
    }
    LogLines log;
    Load({{"mission", "<a id='5' dayLimit='7' conditionType='3'/><a id='5'/>"}});
    EXPECT_EQ(Mission(5)->_dayLimit, 7);
    EXPECT_EQ(log.Count("_dicData.ContainsKey(data._id) - 5"), 1);
}

TEST_F(MissionTablesTest, ConditionsDecideWhatCountsForTasksAndAchievements) {
    const char* rows =
        "<a id='1' missionId='7' criteriaType='71' criteriaCondition='3'/>"
        "<a id='2' missionId='7' criteriaType='5' criteriaCondition='3,,5' linkedMissionList='2'/>"
        "<a id='3' missionId='8' criteriaType='5' linkedMissionList='2'/>";
    Load({{"missionList", rows}, {"achievement", rows}});
    struct Case {
        int id, condition1, condition2;
        bool isTask, isAchievement;
    } cases[] = {
        {1, 2, 0, false, false}, {1, 3, 0, true, true}, {1, 5, 0, true, true},
        {1, 0, 0, false, true},  {2, 3, 5, true, true}, {2, 4, 5, false, false},
        {2, 3, 0, false, true},  {3, 0, 0, true, true}, {3, 1, 0, false, false},
    };
    for (auto& [id, condition1, condition2, isTask, isAchievement] : cases) {
        EXPECT_EQ(Task(id)->CheckCondition(condition1, condition2), isTask) << id << " " << condition1;
        EXPECT_EQ(Achievement(id)->CheckCondition(condition1, condition2), isAchievement) << id << " " << condition1;
    }

    auto& tasks = TableManager::Get<DesignMissionList>();
    EXPECT_EQ(Ids(tasks.GetMissionListFromCriteria(5)), (std::vector{2, 3}));
    EXPECT_EQ(Ids(tasks.GetMissionListFromCriteria(8, 5)), std::vector{3});
    EXPECT_TRUE(tasks.GetMissionListWithMissionId(9).empty());
    EXPECT_TRUE(Task(2)->IsLinkRoot() && !Task(2)->IsLinkChild());
    EXPECT_TRUE(Task(3)->IsLinkChild() && !Task(3)->IsLinkRoot());

    EXPECT_NE(LoadError({{"missionList", "<a criteriaCondition='2.5'/>"}}), "");
    EXPECT_NE(LoadError({{"missionList", "<a criteriaValue='3000000000'/>"}}), "");
}

TEST_F(MissionTablesTest, ChainsAndTabsOfAchievements) {
    Load({{"achievement",
           "<a id='1' category='3' stepGroup='7' step='1' rewardItemType='2' rewardItemValue='40'/>"
           "<a id='2' category='3' stepGroup='7' step='2'/>"
           "<a id='3' category='3' stepGroup='9' step='1'/>"
           "<a id='4' category='3' stepGroup='7' step='3'/>"
           "<a id='5' category='1' replay='1' day='1'/>"
           "<a id='6' category='4' stepGroup='20' day='2'/>"
           "<a id='7' category='4' stepGroup='21' day='3' completeRewardItemType='5'/>"}});
    using Category = DesignAchievementData::CategoryType;
    auto& table = TableManager::Get<DesignAchievement>();
    EXPECT_EQ(table.GetCategoryGroupList(Category::StepUp), (std::vector{7, 9}));
    EXPECT_EQ(table.GetNextStep(2)->_id, 4);
    EXPECT_FALSE(table.GetNextStep(4));
    EXPECT_FALSE(table.GetStep(0, 1));
    EXPECT_EQ(Ids(table.GetDaliyList()), std::vector{5});
    EXPECT_TRUE(table.GetDayAchievementGroup(1).empty()) << "it isn't part of the seven-day event";
    EXPECT_EQ(table.GetDayCompleteReward(2)->_id, 6);
    EXPECT_EQ(table.GetDayCompleteReward()->_id, 7);
    EXPECT_EQ(Achievement(1)->GetReward(3)._count, 120);

    LogLines log;
    EXPECT_TRUE(table.GetCategoryGroupList(Category::Repetition).empty());
    EXPECT_EQ(log.Count("No Category Achievement"), 1);
}

TEST_F(MissionTablesTest, StepsOfAPass) {
    Load({{"specialMission",
           "<a id='1' criteriaType='5' criteriaValue='10,20,,30' rewardItemType='1,1,1,1' rewardItemValue='5,6,7' "
           "premiumRewardItemType='2,2,2' premiumRewardItemValue='50,60,70'/>"
           "<a id='2' criteriaType='54' criteriaCondition='3'/><a id='3' criteriaType='1'/>"}});
    auto& table = TableManager::Get<DesignSpecialMission>();
    EXPECT_EQ(table.GetRewardDataList(1).size(), 3u);
    EXPECT_TRUE(table.GetRewardDataList(2).empty());
    auto pass = Pass(1);
    EXPECT_EQ(pass->GetRewardData(2)->_premiumReward._count, 70);
    EXPECT_FALSE(pass->GetRewardData(3));
    EXPECT_FALSE(pass->GetRewardData(-1));
    EXPECT_FALSE(pass->GetRewardDataByCriteriaValue(5));
    for (auto [value, step] : {std::pair(10, 10), {19, 10}, {29, 20}, {1000, 30}})
        EXPECT_EQ(pass->GetRewardDataByCriteriaValue(value)->_criteriaValue, step) << value;
    EXPECT_FALSE(pass->FindRewardData(15));

    EXPECT_FALSE(pass->CheckCriteria(0)) << "without a record";
    player.passes[1].lastValue = 20;
    EXPECT_TRUE(pass->CheckCriteria(20));
    EXPECT_FALSE(pass->CheckCriteria(21));
    player.clearStages = {{3, 5}};
    EXPECT_TRUE(Pass(2)->CheckCriteria(5, 3));
    player.teamLevel = 8;
    EXPECT_TRUE(Pass(3)->CheckCriteria(8));
    EXPECT_FALSE(Pass(3)->CheckCriteria(9));

    EXPECT_EQ(LoadError({{"specialMission",
                          "<a id='4' criteriaValue='1,2' rewardItemType='1,1' rewardItemValue='5,6' "
                          "premiumRewardItemType='2' premiumRewardItemValue='50'/>"}}),
              "DesignSpecialMission: row 4: fewer rewards than steps");
}

TEST_F(MissionTablesTest, ListsOnlyPassesThatAreOpen) {
    Load({{"specialMission",
           "<a id='1' order='1' endDate='2024-05-14 09:00'/>"
           "<a id='2' order='1' endDate='2024-05-10 00:00' rewardKeepEndDate='2024-05-20 00:00'/>"
           "<a id='3' order='0' step='2'/>"
           "<a id='4' order='1' startDate='2024-06-01 00:00'/>"
           "<a id='5' order='0' isEventPopup='2'/>"}});
    auto& table = TableManager::Get<DesignSpecialMission>();
    EXPECT_EQ(Ids(table.GetMissionListByDate(now)), (std::vector{5, 1}));
    EXPECT_EQ(Ids(table.GetMissionList(now, false, false)), std::vector{5});
    player.passes[2].isPremium = true;
    EXPECT_EQ(Ids(table.GetMissionListByDate(now)), (std::vector{5, 1, 2})) << "the premium keeps it open";
    player.passes[4].endDate = now.AddDays(1);
    EXPECT_EQ(Ids(table.GetMissionList(now, true, false)), (std::vector{3, 5, 2, 4}));
    EXPECT_EQ(Ids(table.GetMissionList(now, false, true)), (std::vector{2, 4}));
    EXPECT_EQ(Ids(table.GetMissionListAtAnytime({1, 5}, now, true, false, false)), std::vector{5});
    player.passes.clear();
    EXPECT_EQ(Ids(table.GetMissionListAtLogin(now, false, true, true)), std::vector{2}) << "here it counts as premium";
}

}  // namespace
