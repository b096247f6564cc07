#include "support/LogLines.h"
#include "support/TablesFixture.h"
#include "tables/battle/DesignSkill.h"
#include "tables/battle/DesignSkillEffect.h"
#include "tables/battle/DesignSkillFunction.h"

namespace {

using SkillTablesTest = TablesFixture;

TEST_F(SkillTablesTest, ASkillRunsAllLinesOfItsFunctionsAtTheirLevels) {
    Load({{"skill", "<a id='1' skillFunctionID='7,9,8,7' skillFunctionLevel='2,3,1'/>"},
          {"skillFunction",
           "<a skillFunctionId='7' functionType='1'/><a skillFunctionId='9' functionType='11'/>"
           "<a skillFunctionId='7' functionType='12'/>"}});
    std::vector<std::pair<int, int>> functions;
    for (auto& [row, level] : TableManager::Get<DesignSkill>().GetData(1)->GetSkillFunction())
        functions.emplace_back(static_cast<int>(row->_functionType), level);
    EXPECT_EQ(functions, (std::vector<std::pair<int, int>>{{1, 2}, {12, 2}, {11, 3}}));
}

TEST_F(SkillTablesTest, FunctionTypesDecideWhatTheyCanAffect) {
    struct Case {
        int type;
        bool isTower, isFreeze, isRemover;
    } cases[] = {{1, true, true, false},    {4, true, true, false},   {5, false, false, false},
                 {131, false, false, true}, {134, false, true, true}, {136, false, false, true},
                 {204, false, false, false}};
    for (auto [type, isTower, isFreeze, isRemover] : cases) {
        DesignSkillFunctionData row;
        row._functionType = static_cast<DesignSkillFunctionData::FunctionType>(type);
        EXPECT_EQ(row.IsTowerAction(), isTower) << type;
        EXPECT_EQ(row.IsFreezeAction(), isFreeze) << type;
        EXPECT_EQ(row.IsRemover(), isRemover) << type;
    }
    static_assert(static_cast<int>(DesignSkillFunctionData::FunctionType::MoveSpeed_Debuff_Resist) == 327);
    static_assert(static_cast<int>(DesignSkillFunctionData::FunctionType::MoveSpeed_Buff) == 28);
}

TEST_F(SkillTablesTest, SomeColumnsAreReadInASpecialWay) {
    LogLines log;
    Load({{"skill", "<a id='1' coolTimeType='2'/>"},
          {"skillFunction", "<a skillFunctionId='7' targetTower='2' value='2.9,-2.9' targetFilterType='1'/>"},
          {"skillEffect", "<a id='1' isGround='2' color=''/>"}});
    auto skill = TableManager::Get<DesignSkill>().GetData(1);
    EXPECT_FALSE(skill->_coolTimeType);
    EXPECT_EQ(skill->_screenShaking, 1);
    auto function = TableManager::Get<DesignSkillFunction>().GetData(7)[0];
    EXPECT_TRUE(function->_targetTower);
    EXPECT_EQ(function->ConvertValuesToInt(), (std::vector{2, -2}));
    EXPECT_EQ(log.Count("7 - LoadXml Temp._targetFilterType.Count"), 1);
    auto effect = TableManager::Get<DesignSkillEffect>().GetData(1);
    EXPECT_FALSE(effect->_isGround);
    EXPECT_EQ(effect->_color, Color());
}

}  // namespace
