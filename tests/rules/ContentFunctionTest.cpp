#include "rules/ContentFunction.h"

#include "protocol/owned/Character.h"
#include "support/TablesFixture.h"
#include "tables/stages/DesignStage.h"

namespace {

using Type = ContentFunction::Type;
using TargetType = DesignContentsFunctionData::FunctionTargetType;

class ContentFunctionTest : public TablesFixture {
protected:
    ContentFunctionTest() {
        Load({{"contentsFunction",
               "<f id='1' functionType='42'/>"
               "<f id='2' functionType='42' formatType='1'/>"
               "<f id='3' functionType='42' formatType='2'/>"
               "<f id='4' functionType='43'/>"},
              {"character",
               "<c id='1' fame='1' attribute='2' type='3' nation='4' attackType='5' groundType='2'/>"
               "<c id='2' fame='11' attribute='12' type='13' nation='14' attackType='15' groundType='1'/>"},
              {"stage",
               "<s id='1' useStoneId='7' attribute='8' getStoneVariable='1.5' summonPriceVariable='0.8' "
               "summonCooltimeVariable='2'/>"}});
        hero._designId = 1;
        enemy._designId = 2;
    }

    static double Value(const ContentFunction::Functions& functions, Type type, int base,
                        const ContentFunction::Situation& situation = {}) {
        auto total = ContentFunction::GetTotal(functions, type, situation);
        return ContentFunction::GetValue(total, type, Decimal(base), situation).ToDouble();
    }

    static bool Check(TargetType type, int condition, const ContentFunction::Situation& situation) {
        DesignContentsFunctionData row;
        row._functionTargetType = type;
        return ContentFunction::Check(row, condition, situation);
    }

    Character hero, enemy;
};

TEST_F(ContentFunctionTest, SumsComeBeforeMultipliers) {
    struct Case {
        ContentFunction::Functions functions;
        double value;
    } cases[] = {
        {{}, 100},
        {{{1, 0, 10}, {2, 0, 0.2f}, {1, 0, 10}}, 144},
        {{{2, 0, 0.1f}}, 110},
        {{{2, 0, -1}, {2, 0, -0.5f}}, -50},
        {{{3, 0, 10}, {4, 0, 10}, {99, 0, 10}}, 100},
    };
    for (auto& [functions, value] : cases) EXPECT_EQ(Value(functions, Type::character_hp, 100), value);
}

TEST_F(ContentFunctionTest, StagesChangeStonesAndSummons) {
    const ContentFunction::Situation onStage{.stage = TableManager::Get<DesignStage>().GetData(1)};
    EXPECT_EQ(Value({}, Type::stone_getValue, 10, onStage), 15);
    EXPECT_EQ(Value({}, Type::summon_price, 10, onStage), 8);
    EXPECT_EQ(Value({}, Type::summon_time, 10, onStage), 20);
    EXPECT_EQ(Value({}, Type::character_hp, 10, onStage), 10);
    EXPECT_EQ(Value({}, Type::summon_price, 10), 10);
}

TEST_F(ContentFunctionTest, AModifierAppliesOnlyToItsTarget) {
    const ContentFunction::Situation all{
        .character = &hero, .compareValue = 31, .stage = TableManager::Get<DesignStage>().GetData(1), .target = &enemy};
    struct Case {
        TargetType type;
        int condition;
        bool isForAll = false;  // applies whatever the condition and the situation
    } cases[] = {
        {TargetType::None, 5, true},
        {TargetType::ItemId, 31},
        {TargetType::StoneId, 7},
        {TargetType::StageAttribute, 8},
        {TargetType::Enemy_CharacterFame, 11},
        {TargetType::Enemy_CharacterAttribute, 12},
        {TargetType::Enemy_CharacterType, 13},
        {TargetType::Enemy_CharacterNation, 14},
        {TargetType::Enemy_CharacterAttackType, 15},
        {TargetType::Enemy_CharacterGroundType, 1},
        {TargetType::User_CharacterFame, 1},
        {TargetType::User_CharacterAttribute, 2},
        {TargetType::User_CharacterType, 3},
        {TargetType::User_CharacterNation, 4},
        {TargetType::User_CharacterAttackType, 5},
        {TargetType::User_CharacterGroundType, 2},
    };
    for (auto [type, condition, isForAll] : cases) {
        const int number = static_cast<int>(type);
        EXPECT_TRUE(Check(type, condition, all)) << number;
        EXPECT_EQ(Check(type, condition + 50, all), isForAll) << number;
        EXPECT_EQ(Check(type, condition, {}), isForAll) << number;
    }
    EXPECT_TRUE(Check(TargetType::ItemId, 0, {}));
    EXPECT_FALSE(Check(static_cast<TargetType>(99), 0, all));
}

}  // namespace
