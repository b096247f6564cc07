#include <set>

#include "support/TablesFixture.h"
#include "tables/battle/DesignAutoPlaySetting.h"
#include "tables/battle/DesignEnemyPattern.h"
#include "tables/stages/DesignRelic.h"
#include "tables/stages/DesignRelicItem.h"

namespace {

using RelicTablesTest = TablesFixture;

TEST_F(RelicTablesTest, RelicsOfStagesGroupsAndWorlds) {
    Load({{"relic",
           "<a id='1' relicGroup='1' relicItemStartStage='10' relicItemEndStage='15'/>"
           "<a id='2' relicGroup='1' relicItemStartStage='15' relicItemEndStage='15'/>"
           "<a id='3' relicGroup='2' relicItemStartStage='15' relicItemEndStage='15'/>"},
          {"relicGroup", "<a id='1' worldId='4'/><a id='2' worldId='4'/>"}});
    auto& relics = TableManager::Get<DesignRelic>();
    EXPECT_EQ(relics.FindRelicFromStage(15)->_id, 1);
    EXPECT_EQ(relics.GetArtifactStage(15)->_id, 2);
    EXPECT_FALSE(relics.GetArtifactStage(10));
    EXPECT_EQ(relics.FindGroup(1).size(), 2u);
    EXPECT_EQ(TableManager::Get<DesignRelicGroup>().GetDataFromWorldId(4)->_id, 1);
}

TEST_F(RelicTablesTest, GradesOfARelicItem) {
    DesignRelicItemData item;
    item._grades = {0, 1, 2, 3};
    item._seeds = {50, 30, 15, 5};
    item._rewardClearCount = {0, 10, 30};
    std::set<int> drawn;
    for (int i = 0; i < 500; ++i) drawn.insert(item.GetRandomGrade(1, {}));
    EXPECT_EQ(drawn, (std::set{0, 2, 3}));
    EXPECT_EQ(item.GetRandomGrade(3, {}), 0);
    const int additions[] = {-50, 0, -15};
    for (int i = 0; i < 20; ++i) EXPECT_EQ(item.GetRandomGrade(1, additions), 3);

    for (auto [clears, grade] : {std::pair(5, 0), {10, 1}, {29, 1}, {30, 2}, {1000, 2}})
        EXPECT_EQ(item.GetGradeRewardClearCount(clears), grade) << clears;
    item._rewardClearCount = {5, 10};
    EXPECT_EQ(item.GetGradeRewardClearCount(3), 0);
    EXPECT_EQ(item.GetContentsFunctionValue(2), 0) << "past the list";
}

TEST_F(RelicTablesTest, EnemyPatternsAndAutoPlaySettings) {
    Load({{"enemyPattern",
           "<a id='1' enemyPatternId='5'/><a id='2' enemyPatternId='6'/><a id='1' enemyPatternId='5' interval='0'/>"},
          {"autoPlaySetting",
           "<a state='1' riskMinimumValue='0' riskMaximumValue='0.5'/>"
           "<a state='2' riskMinimumValue='0.5' riskMaximumValue='1'/>"}});
    auto& lines = TableManager::Get<DesignEnemyPattern>().GetData(5);
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_EQ(lines[0]->_interval, 1);
    EXPECT_EQ(lines[1]->_interval, 0);
    EXPECT_TRUE(TableManager::Get<DesignEnemyPattern>().GetData(7).empty());

    auto& settings = TableManager::Get<DesignAutoPlaySetting>();
    EXPECT_EQ(settings.FindData(0.5f)->_state, 1);
    EXPECT_EQ(settings.FindData(0.6f)->_state, 2);
    EXPECT_FALSE(settings.FindData(1.5f));
}

}  // namespace
