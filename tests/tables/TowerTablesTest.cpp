#include "support/TablesFixture.h"
#include "tables/battle/DesignStone.h"
#include "tables/battle/DesignTower.h"
#include "tables/battle/DesignTowerSkill.h"
#include "tables/characters/DesignTeamLevel.h"
#include "tables/characters/DesignUpgrade.h"

namespace {

int Id(auto row) {
    return row ? row->_id : 0;
}

class TowerTablesTest : public TablesFixture {};

TEST_F(TowerTablesTest, TowersByTypeAndLevel) {
    Load({{"tower",
           "<a id='1' type='1' level='1' needItemType='5,3' needItemValue='100,2'/>"
           "<a id='2' type='1' level='2'/><a id='3' type='1' level='2'/><a id='1' type='1' level='3'/>"
           "<a id='4' type='2' level='1'/>"}});
    auto& towers = TableManager::Get<DesignTower>();
    EXPECT_EQ(Id(towers.GetData(1, 2)), 2);
    EXPECT_EQ(Id(towers.GetData(3)), 3);
    EXPECT_EQ(Id(towers.GetData(1, 3)), 0) << "the repeated row does not count";
    EXPECT_EQ(Id(towers.GetData(1)->GetNextLevel()), 2);
    EXPECT_EQ(Id(towers.GetData(2)->GetNextLevel()), 0);
    EXPECT_EQ(towers.GetTypeList(1).size(), 2u);
    EXPECT_TRUE(towers.GetTypeList(9).empty());
    EXPECT_EQ(towers.GetData(1)->_needItem, (OrderedMap<int, int64_t>{{5, 100}, {3, 2}}));
}

TEST_F(TowerTablesTest, MismatchedCostListsAreRejected) {
    struct {
        const char *table, *items, *counts;
        bool isFine;
    } cases[] = {
        {"tower", "5,3", "1", false},           {"tower", "5", "1,2", false},        {"tower", "5,5", "1,2", false},
        {"towerSkillLevel", "5", "1,2", false}, {"upgradeLevel", "5,3", "1", false}, {"upgradeLevel", "5", "1,2", true},
        {"upgradeLevel", "5,5", "1,2", false},
    };
    for (auto& [table, items, counts, isFine] : cases) {
        auto row = fmt::format("<a id='1' needItemType='{}' needItemValue='{}'/>", items, counts);
        EXPECT_EQ(LoadError({{table, row}}).empty(), isFine) << table << ' ' << row;
    }
}

TEST_F(TowerTablesTest, SkillDescriptions) {
    struct {
        const char *text, *description;
    } cases[] = {
        {"plain {braces}", "plain {braces}"},
        {"{attack} over {range}, {attack}!", "40 over 7, 40!"},
        {"{stun} s, {attackCount} times", "0.5 s, 3 times"},
        {"shield of {barrierValue}%", "shield of 15.0%"},
        {"{stun}{attack}{range}{distance}", ""},
    };
    for (auto& [text, description] : cases) {
        // The texts are loaded last, as the order of file names may have it.
        Load(
            {{"towerSkillLevel",
              "<a id='1' skillType='2' level='1' range='7' attack='40' attackCount='3' stun='0.5' barrierValue='0.15'/>"
              "<a id='2' skillType='2' level='2'/><a id='3' skillType='4' level='1'/>"},
             {"towerSkill", "<a id='1' type='2' needTowerLevel='3' description='1'/>"},
             {"language", fmt::format("<a id='1' english='{}'/>", text)}});
        auto& levels = TableManager::Get<DesignTowerSkillLevel>();
        EXPECT_EQ(levels.GetData(1)->GetDescription(), description);
        EXPECT_EQ(levels.GetData(3)->GetDescription(), "") << "a skill without a row";
        EXPECT_EQ(Id(levels.GetData(1)->GetDataNextLevel()), 2);
        EXPECT_EQ(Id(levels.GetData(2)->GetDataNextLevel()), 0);
        EXPECT_EQ(levels.GetData(2)->_stun, 1) << "a missing fraction reads as 1";
    }
    EXPECT_EQ(Id(TableManager::Get<DesignTowerSkill>().GetDataNeedLevel(3)), 1);
}

TEST_F(TowerTablesTest, DuplicateKeysAreRejected) {
    EXPECT_EQ(LoadError({{"towerSkill", "<a id='1' needTowerLevel='3'/><a id='2' needTowerLevel='3'/>"}}),
              "DesignTowerSkill: row 2: the key 3 is used twice");
    EXPECT_NE(LoadError({{"towerSkillLevel", "<a id='1' skillType='1'/><a id='2' skillType='1'/>"}}), "");
    EXPECT_NE(LoadError({{"stoneLevel", "<a id='1' stoneID='1'/><a id='2' stoneID='1'/>"}}), "");
    EXPECT_EQ(LoadError({{"stoneLevel", "<a id='1' stoneID='1'/><a id='1' stoneID='1'/>"}}), "");
}

TEST_F(TowerTablesTest, TopLevels) {
    Load({{"stone", "<a id='1'/><a id='2'/>"},
          {"stoneLevel",
           "<a id='1' stoneID='1' level='1'/><a id='2' stoneID='1' level='2'/>"
           "<a id='3' stoneID='2' level='1'/><a id='4' stoneID='2' level='3'/>"},
          {"upgrade",
           "<a id='3' order='1' levelupType='1' contentsFunctionValue='0.1' contentsFunctionPlusValue='0.05'/>"
           "<a id='2' order='1' levelupType='2' contentsFunctionValue='0.1'/><a id='1' order='2'/>"},
          {"upgradeLevel",
           "<a id='1' levelupType='1' level='1'/><a id='2' levelupType='1' level='2'/>"
           "<a id='3' levelupType='1' level='5'/>"}});
    auto& stones = TableManager::Get<DesignStone>();
    EXPECT_EQ(Id(stones.GetData(1)->GetMaxLevel()), 2);
    EXPECT_EQ(Id(stones.GetData(2)->GetMaxLevel()), 0) << "levels with a gap";
    EXPECT_EQ(Id(stones.GetData(2)->GetLevel(3)), 4);

    auto& upgrades = TableManager::Get<DesignUpgrade>();
    EXPECT_EQ(upgrades.GetData(3)->MaxLevel(), 5);
    EXPECT_EQ(upgrades.GetData(2)->MaxLevel(), 0);
    EXPECT_EQ(Id(TableManager::Get<DesignUpgradeLevel>().FindMaxLevel(1)), 0);
    EXPECT_EQ(upgrades.GetData(3)->GetFunctionValue(0), 0);
    EXPECT_EQ(upgrades.GetData(3)->GetFunctionValue(5), 0.3f);
    EXPECT_EQ(upgrades.GetData(2)->GetFunctionValue(3), 2.1f) << "a missing plus value is 1";
    std::vector<int> order;
    for (auto& row : upgrades.GetSort()) order.push_back(row->_id);
    EXPECT_EQ(order, (std::vector{2, 3, 1}));
}

TEST_F(TowerTablesTest, FindsTheTeamLevelForAnAmountOfExperience) {
    Load({{"teamLevel",
           "<a teamLevel='1' teamExp='100'/><a teamLevel='2' teamExp='300'/><a teamLevel='3' teamExp='600'/>"}});
    auto& levels = TableManager::Get<DesignTeamLevel>();
    std::pair<int64_t, int> cases[] = {{0, 1}, {99, 1}, {100, 2}, {299, 2}, {300, 3}, {600, 3}, {9000, 3}};
    for (auto [exp, level] : cases) EXPECT_EQ(levels.GetLevel(exp)->_teamLevel, level) << exp;

    EXPECT_FALSE(levels.GetData(1)->PrevLevel());
    EXPECT_EQ(levels.GetData(2)->PrevLevel()->_teamLevel, 1);
    EXPECT_EQ(levels.GetData(2)->NextLevel()->_teamLevel, 3);
    EXPECT_EQ(levels.GetData(3)->NextLevel()->_teamLevel, 3);
    EXPECT_TRUE(levels.GetData(3)->IsMaxLevel());
    EXPECT_EQ(levels.GetData(2)->GetReqExp(250), 50);
    EXPECT_EQ(levels.GetData(2)->GetReqExp(301), 0);

    Load({{"teamLevel", ""}});
    EXPECT_FALSE(TableManager::Get<DesignTeamLevel>().GetLevel(5));
}

}  // namespace
