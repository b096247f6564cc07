#include "rules/ContentFunction.h"
#include "rules/EventBuffManager.h"
#include "support/PlayerFixture.h"
#include "tables/stages/DesignStage.h"

namespace {

using Type = EventBuff::type;

class CharacterStatsTest : public PlayerFixture {
protected:
    CharacterStatsTest() {
        Load({{"character",
               "<c id='1' hp='1000' growHp='10.5' attack='200' growAttack='1.1' defence='100' growDefence='0.5' "
               "attackSpeed='1.2' growAttackSpeed='0.01' moveSpeed='60' attackDistance='155' summonPrice='15' "
               "summonCooltime='9' levelupType='1' upgradeType='2' enchantType='3' type='4' "
               "contentsFunctionType='1' contentsFunctionCondition='0' contentsFunctionValue='10'/>"
               "<c id='2' type='5' hp='9000000000000000000' attack='9000000000000000000' attackSpeed='1' "
               "growAttackSpeed='0'/>"},
              {"characterLevel", "<l id='1' type='1' grade='2' level='10' plusStat='20'/>"},
              {"characterUpgrade",
               "<u id='1' type='2' grade='1' plusStat='3'/><u id='2' type='2' grade='2' plusStat='5'/>"},
              {"characterEnchant",
               "<e id='1' type='3' enchantLevel='1' needItemType='71,71' needItemValue='1,1' "
               "needItemContentsFunctionType='1,2' needItemContentsFunctionCondition='0,0' "
               "needItemContentsFunctionValue='7.5,0.1' needItemContentsFunctionTarget='0,1' "
               "contentsFunctionType='2' contentsFunctionValue='0.1'/>"
               "<e id='2' type='3' enchantLevel='2' needItemType='71,72,71' needItemValue='1,5,1' "
               "needItemContentsFunctionType='2,2,2' needItemContentsFunctionCondition='0,0,0' "
               "needItemContentsFunctionValue='8,0.05,9' needItemContentsFunctionTarget='0,0,0' "
               "contentsFunctionType='2' contentsFunctionValue='7'/>"},
              {"characterMagic",
               "<m id='6' contentsFunctionType='2' contentsFunctionCondition='0' contentsFunctionValue='0.05'/>"},
              {"skin",
               "<s id='8' characterId='1' levelupType='9' contentsFunctionType='2' contentsFunctionCondition='0' "
               "contentsFunctionValue='0.02' contentsFunctionPlusValue='0.01'/>"},
              {"skinLevelup", "<l id='1' type='9' level='4' plusStat='3'/>"},
              {"contentsFunction",
               "<f id='1' functionType='42'/>"
               "<f id='2' functionType='42' formatType='1'/>"
               "<f id='3' functionType='41' formatType='1' functionTargetType='23'/>"
               "<f id='4' functionType='47' formatType='1'/>"
               "<f id='5' functionType='46' formatType='1'/>"
               "<f id='6' functionType='23' formatType='1'/>"
               "<f id='7' functionType='51'/>"
               "<f id='8' functionType='51' formatType='1' functionTargetType='23'/>"
               "<f id='9' functionType='52' formatType='1'/>"},
              {"item", "<i id='71' type='2'/><i id='72' type='2'/>"},
              {"stage", "<s id='1' summonPriceVariable='0.8' summonCooltimeVariable='3'/>"}});
        hero = AddCharacter(1);
        hero->_grade = 2;
        hero->_level = 10;
    }
    ~CharacterStatsTest() override {
        EventBuffManager::Instance() = {};
        ContentFunction::SetBattle({});
    }

    void SetAccount(AccountFunctions::Functions functions) {
        player._accountFunctions.Set(AccountFunctions::Upgrade, std::move(functions));
    }
    static void SetHotTime(Type type, double value) {
        auto group = MakeShared<EventBuffGroup>();
        group->_endTime = DateTime::MaxValue;
        group->_dayOfWeek = 7;
        group->_clientBuffList = {{._type = type, ._valueList = {Decimal(value)}, ._conditionList = {}}};
        EventBuffManager::Instance().SetBuffList({group});
    }

    Shared<Character> hero;
};

TEST_F(CharacterStatsTest, HeroHitPointsAddUpStepByStep) {
    EXPECT_EQ(hero->GetHpBase().ToDouble(), 1262.5) << "1000 + 10.5 x (20 for the level + 5 for the grade)";
    EXPECT_EQ(hero->GetHp({}).ToDouble(), 1272.5) << "+ 10 of the row";

    hero->_enchantLevel = 1;
    hero->ResetContentsFunctionList();
    EXPECT_EQ(hero->GetHp({}).ToDouble(), 1408) << "(1272.5 + 7.5 of a slot) x (1 + 0.1 of the step)";
    hero->_equip = {false, true};
    hero->ResetContentsFunctionList();
    EXPECT_EQ(hero->GetHp({}).ToDouble(), 1472) << "+ 0.05 of a slot for the next step";

    hero->_skinId = 8;
    player._skinManager.SetSkin({{8, 3}});
    player._skinManager.UpdateSkinLevel(8, 4);
    EXPECT_EQ(hero->GetHp({}).ToDouble(), 1536) << "+ 0.02 of the skin, + 3 x 0.01 of its level";
    player._characterMagicManager.SetMagicList({{.designID = 6, .characterID = 1, .positionNo = 1}});
    EXPECT_EQ(hero->GetHp({}).ToDouble(), 1600) << "+ 0.05 of the magic";

    SetAccount({{2, 0, 0.25f}});
    EXPECT_EQ(hero->GetHp({}).ToDouble(), 1920) << "+ 0.25 for all characters";
    player._accountFunctions.Set(AccountFunctions::Enchant, hero->GetEnchantContentsFunctionList());
    EXPECT_EQ(hero->GetHp({}).ToDouble(), 2048) << "+ 0.1, which its own first step gives to all";

    SetHotTime(Type::battle_stat_hp_up, 0.1);
    EXPECT_EQ(hero->GetHp({}).ToDouble(), 2252) << "+ 204 of 204.8 for the hot time";
}

TEST_F(CharacterStatsTest, AnEnemyOfTheSameKindIgnoresThePlayersModifiers) {
    player._characterMagicManager.SetMagicList({{.designID = 6, .characterID = 1, .positionNo = 1}});
    SetHotTime(Type::battle_stat_hp_up, 0.1);
    SetAccount({{2, 0, 1}});

    // In a battle, each side has its own modifiers.
    const ContentFunction::Functions ours = {{2, 0, 1}};
    ContentFunction::Functions theirs;
    ContentFunction::SetBattle(
        [&](const Character* character) -> auto& { return !character || character->_isUser ? ours : theirs; });

    auto enemy = MakeShared<Character>();
    enemy->_designId = 1;
    enemy->_isUser = false;
    enemy->_level = 10;
    EXPECT_EQ(enemy->GetHpBase().ToDouble(), 1126) << "1000 + 10.5 x (9 levels + 3 for the grade)";
    EXPECT_EQ(enemy->GetHp({}).ToDouble(), 1136) << "+ 10 of the row, nothing of the player's";
    theirs = {{2, 0, 0.5f}};
    EXPECT_EQ(enemy->GetHp({}).ToDouble(), 1704) << "x (1 + 0.5) while a wave helps";
    EXPECT_EQ(hero->GetHpBase().ToDouble(), 1262.5);
}

TEST_F(CharacterStatsTest, ModifiersAndHotTimesChangeTheOtherStats) {
    auto enemy = MakeShared<Character>();
    enemy->_designId = 2;
    const auto stage = TableManager::Get<DesignStage>().GetData(1);
    EXPECT_EQ(hero->GetAttackBase().ToDouble(), 227.5) << "1.1 counts exactly";
    EXPECT_EQ(hero->GetDefence(stage, {}).ToDouble(), 112.5);
    EXPECT_EQ(hero->GetAttackDistance(stage), 155);
    EXPECT_EQ(hero->GetSummonPrice(stage), 12);
    EXPECT_EQ(hero->GetSummonCoolTime(stage), 27);

    SetAccount({{3, 5, 1}, {4, 0, -0.5f}, {5, 0, 0.01f}, {6, 0, -1}});
    EXPECT_EQ(hero->GetAttack({}, {}).ToDouble(), 113.75) << "halved";
    EXPECT_EQ(hero->GetAttack({}, {enemy.get()}).ToDouble(), 227.5) << "doubled, then halved";
    EXPECT_EQ(hero->GetAttackDistance({}), 156) << "156.55";
    EXPECT_EQ(hero->GetSummonPrice({}), 7) << "never below half of the row's";
    EXPECT_EQ(hero->GetSummonPriceBase(), 15);

    SetHotTime(Type::battle_stat_attack_speed_up, 0.2);
    EXPECT_FLOAT_EQ(hero->GetAttackSpeedBase(), 1.45f);
    EXPECT_FLOAT_EQ(hero->GetAttackSpeed({}), 1.74f);
    SetHotTime(Type::battle_stat_attack_speed_up, -0.2);
    EXPECT_FLOAT_EQ(hero->GetAttackSpeed({}), 1.45f) << "hot times never lower a stat";
    SetHotTime(Type::battle_stat_move_speed_up, 0.11);
    EXPECT_FLOAT_EQ(hero->GetMoveSpeed({}), 66) << "60 + 6.6";
    SetHotTime(Type::battle_spawn_time_down, 0.3);
    EXPECT_EQ(hero->GetSummonCoolTime({}), 7) << "9 - 2.7";
}

TEST_F(CharacterStatsTest, DamageUsesTheModifiersOfBothSides) {
    auto enemy = MakeShared<Character>();
    enemy->_designId = 2;
    enemy->_isUser = false;
    const ContentFunction::Functions ours = {{7, 0, 20}, {8, 5, 0.5f}, {9, 0, -0.2f}}, theirs = {{9, 0, -0.3f}};
    ContentFunction::SetBattle(
        [&](const Character* character) -> auto& { return !character || character->_isUser ? ours : theirs; });

    EXPECT_EQ(hero->GetDamageCalc(101, {}, {enemy.get()}), 145) << "(101 + 20) x (1 + 0.5 - 0.3)";
    EXPECT_EQ(hero->GetDamageCalc(101, {}, {}), 121) << "the enemy's tower";
    EXPECT_EQ(enemy->GetDamageCalc(101, {}, {nullptr, true}), 80) << "the player's tower takes less";
}

TEST_F(CharacterStatsTest, AutoPlayRatesHeroesByHealthAndDamage) {
    hero->InitAutoPlayInfo({}, 312);
    EXPECT_EQ(hero->_dps, 329) << "227.5 x 1.45";
    EXPECT_EQ(hero->_battleScore, 1272 * 329 / 200) << "312 - 112 of defence";
    hero->InitAutoPlayInfo({}, 5);
    EXPECT_EQ(hero->_battleScore, 1272 * 329);

    auto giant = AddCharacter(2);
    giant->InitAutoPlayInfo({}, 0);
    EXPECT_EQ(giant->_battleScore, INT64_MAX) << "the strongest, not the weakest";
}

TEST_F(CharacterStatsTest, Enchanting) {
    player._inventory._item.SetLoaded();
    hero->_enchantLevel = 1;
    hero->_equip = {true, false, true, false, false, false};
    EXPECT_FALSE(hero->IsEnchant());
    EXPECT_FALSE(hero->IsEnchantAlarm());
    player._inventory.Add(Owned(72, 4));
    EXPECT_FALSE(hero->IsEnchantAlarm()) << "one short";
    player._inventory.Add(Owned(72, 5));
    EXPECT_TRUE(hero->IsEnchantAlarm());
    hero->_equip[1] = true;
    EXPECT_TRUE(hero->IsEnchant()) << "three slots are all it needs";
    hero->_enchantLevel = 2;
    EXPECT_FALSE(hero->IsEnchantAlarm()) << "the top";
    const auto all = hero->GetEnchantContentsFunctionList().size();
    hero->_enchantLevel = INT_MAX;
    EXPECT_EQ(hero->GetEnchantContentsFunctionList().size(), all) << "a server may send any number";
}

}  // namespace
