#include <gtest/gtest.h>

#include <algorithm>
#include <set>
#include "DuelFixture.h"
#include "client/battle/skills/SkillCondition.h"
#include "client/battle/units/BattleThrowManager.h"
#include "tables/characters/DesignCharacter.h"

namespace {

using Frames = std::vector<int>;
using Losses = std::vector<int64_t>;

const std::string nearest = R"(targetTeam="1" targetPriorityValue="1" targetCount="1" targetTower="1" )";
const std::string blow = nearest + R"(functionType="1" value="1")";

struct HeroSkillsTest : DuelFixture {
    // Returns the positions of the skill's targets: "700(720,750) 800". Those in brackets are near the target before
    // them. A bar separates the lines of the skill's function.
    static std::string TargetsOf(Hero& hero) {
        std::vector<std::string> lines;
        for (auto& data : SkillTarget(hero).GetTarget(*TableManager::Get<DesignSkill>().GetData(1))) {
            std::vector<std::string> targets;
            for (auto& [main, near] : data._targetList) {
                std::vector<float> places;
                for (auto unit : near) places.push_back(unit->X());
                targets.push_back(fmt::format("{}", main->X()) +
                                  (near.empty() ? "" : fmt::format("({})", fmt::join(places, ","))));
            }
            lines.push_back(fmt::format("{}", fmt::join(targets, " ")));
        }
        return fmt::format("{}", fmt::join(lines, "|"));
    }
    Losses Shoot(const std::string& values, int enemyCount) {
        BeginWithSkill(R"(activeCount="1")",
                       {nearest + R"(functionType="4" arrowEffect="105" value=")" + values + '"'});
        Ally(400, {1});
        std::vector<Hero*> row;
        for (int i = 0; i < enemyCount; ++i) row.push_back(&Enemy(600.0f + 50 * i));
        Frame(120);
        Losses losses;
        for (Hero* enemy : row) losses.push_back(Lost(*enemy));
        return losses;
    }
};

TEST_F(HeroSkillsTest, AHeroWalksUntilAnEnemyItCanHitIsInReach) {
    Begin();
    Hero& hero = Ally(312, {}, Walker);
    Enemy(600, {}, Flyer);
    Enemy(901);
    Frame(200);
    EXPECT_NEAR(hero.X(), 602, 0.01);  // the first position, in steps of 2, with x + 50 + 200 >= 901 - 50
    EXPECT_EQ(hero.GetCurrentAnimation(), "idle");
}

TEST_F(HeroSkillsTest, HitsLandOneFrameAfterTheirTime) {
    BeginWithSkill(R"(activeCount="1")", {nearest + R"(functionType="3" value="1,3,0.2")"});
    Ally(500, {1});
    // The skill is chosen in frame 1. Then its hits count down 30, 42 and 54 frames.
    EXPECT_EQ(FramesOfHits(Enemy(700), 200), (Frames{32, 44, 56}));
}

TEST_F(HeroSkillsTest, AnImmediateSkillFiresAllItsHitsAtOnceWhenItsConditionHolds) {
    BeginWithSkill(R"(activeTiming="1" activeCount="1" condition="4" conditionValue="30")",
                   {nearest + R"(functionType="3" value="1,3,0.2")"});
    Hero &hero = Ally(500, {1}), &enemy = Enemy(700);
    hero._hp = 3100;
    Frame(5);
    hero._hp = 3099;
    EXPECT_EQ(FramesOfHits(enemy, 200), Frames{1});
    EXPECT_EQ(Lost(enemy), 3000);
}

// Rows come from whichever server the player joins, so they can't be trusted.
TEST_F(HeroSkillsTest, NoSkillCanOverloadAFrame) {
    constexpr int effect = 1, arrow = 101;
    const std::string blows = nearest + R"(functionType="3" value="1,1000000,0" damageEffect="1" )";
    for (auto [timing, most] : {std::pair{"0", 1000}, {"1", 10'000}}) {
        BeginWithSkill(fmt::format(R"(activeCount="1" activeTiming="{}")", timing), std::vector(20, blows));
        Edit<DesignSkillEffect>(effect)._location = DesignSkillEffectData::Location::BattleZone;
        Ally(500, {1});
        Hero& enemy = Enemy(700);
        enemy._hp = enemy._hpMax = INT64_MAX;
        Frame(40);
        EXPECT_GT(Lost(enemy), 0);
        EXPECT_LE(Lost(enemy), most * 1000) << timing;
        EXPECT_LE(fight->GetBattleZoneEffectRoot().ChildCount(), 1000u);
    }

    BeginWithSkill("", {blows + R"(arrowEffect="101")"});
    Edit<DesignSkillEffect>(arrow)._arrowSpeed = 0;
    Ally(500, {1});
    Enemy(700);
    Frame(200);
    EXPECT_EQ(fight->_throwManager->Object().ChildCount(), 1000u) << "they never land";

    Edit<DesignSkill>(1)._attackEffect.assign(50'000'000, effect);  // starting them all would take minutes
    Frame(60);
}

TEST_F(HeroSkillsTest, SkillsAreChosenByConditionPriorityAndCooldown) {
    auto skill = [](int id, const char* attributes) { return fmt::format(R"(<Skill id="{}" {}/>)", id, attributes); };
    Begin({{"skill", skill(1, R"(priority="9")") + skill(2, R"(priority="5" condition="1" conditionValue="3")") +
                         skill(3, R"(priority="1" condition="3" conditionValue="2")") +
                         skill(4, R"(priority="1" coolTimeType="1" coolTime="4.5")")}});
    Hero& hero = Ally(400, {1, 2, 3, 4});
    std::string chosen;
    for (int second = 0; second < 7; ++second) {
        if (second == 3) hero.AddSkillConditionValue(DesignSkillData::Condition::Hit, 5);
        for (auto row : SkillCondition::Get(hero).FindUseSkill(DesignSkillData::ActiveTiming::Normal))
            chosen += std::to_string(row->_id);
        Frame(61);
    }
    EXPECT_EQ(chosen, "4123141");
}

TEST_F(HeroSkillsTest, AStunCancelsTheHitAndPausesTheAttackTimer) {
    BeginWithSkill("", {blow});
    Hero &hero = Ally(500, {1}), &enemy = Enemy(700);
    Frame(20);
    hero.Stun(1.995f);
    const Frames hits = FramesOfHits(enemy, 200);
    ASSERT_EQ(hits.size(), 1u);
    EXPECT_NEAR(hits[0], 120 + 40 + 31, 1);  // the stun, the rest of the second, and the casting time
}

TEST_F(HeroSkillsTest, FreezingAUnitCancelsTheHitsScheduledOnIt) {
    BeginWithSkill(R"(activeCount="1")", {nearest + R"(functionType="13" value="5")", blow});
    Ally(500, {1});
    Hero& enemy = Enemy(700);
    Frame(100);
    EXPECT_TRUE(HasMarker(enemy, "Freeze"));
    EXPECT_EQ(Lost(enemy), 0);
}

TEST_F(HeroSkillsTest, AHeroStunnedOrKilledByTheirOwnSkillLosesTheRemainingHits) {
    BeginWithSkill(R"(activeCount="1")", {blow, R"(targetTeam="4" targetCount="1" functionType="12" value="1")", blow});
    Ally(500, {1});
    Hero& enemy = Enemy(700);
    Frame(200);
    EXPECT_EQ(Lost(enemy), 1000);

    Ref<Hero> second = Ally(500, {1});
    Act(enemy, enemy, Type::Reflect, {50, 9, 500});
    Frame(300);
    EXPECT_EQ(Lost(enemy), 2000);
    EXPECT_FALSE(second);
}

TEST_F(HeroSkillsTest, TargetsAreChosenByTeamReachFilterAndPriority) {
    const std::pair<std::string, std::string> rules[] = {
        {R"(targetTeam="1" targetPriorityValue="1")", "650 700 800"},
        {R"(targetTeam="1" targetPriorityValue="2")", "800 700 650"},
        {R"(targetTeam="1" targetPriorityType="1")", "650 700 800"},  // most health first; of two equal ones, the older
        {R"(targetTeam="1" targetPriorityType="2" targetPriorityValue="1")", "800 650 700"},
        {R"(targetTeam="1" targetPriorityType="5" targetPriorityValue="2")", "700 650 800"},
        {R"(targetTeam="1" targetFilterType="1,6" targetFilterValue="3,2")", "700"},
        {R"(targetTeam="1" targetPriorityValue="2" attackDistance="600,0" targetTower="1")", "1128 801 800"},
        {R"(targetTeam="1" targetPriorityValue="2" attackDistance="600,0")", "801 800 700"},
        {R"(targetTeam="2")", "500"},
        {R"(targetTeam="3" targetPriorityType="9" attackDistance="60,60")", "500 380 650"},
        {R"(targetTeam="4" targetFilterType="1" targetFilterValue="3")", "500"},
    };
    std::vector<std::string> lines, expected;
    for (auto& [rule, targets] : rules) {
        lines.push_back(rule + R"( functionType="1" targetCount="3")");
        expected.push_back(targets);
    }
    BeginWithSkill("", lines);
    Ally(380);
    Hero& hero = Ally(500);
    Enemy(650), Enemy(700, {}, Armoured), Enemy(720, {}, Flyer), Enemy(800)._hp = 10, Enemy(801);
    EXPECT_EQ(TargetsOf(hero), fmt::format("{}", fmt::join(expected, "|")));
}

TEST_F(HeroSkillsTest, AnAreaLiesAheadOfTheCasterAndHitsEachUnitOnce) {
    const std::string two = R"(targetTeam="1" targetPriorityValue="1" targetCount="2" range="100,0" )";
    BeginWithSkill("", {two + R"(functionType="1" targetGroup="1")", R"(functionType="12" targetGroup="1")",
                        two + R"(functionType="12")", two + R"(functionType="134")"});
    Hero &ally = Ally(500), &enemy = Enemy(700);
    Ally(360), Ally(420), Ally(560);
    Enemy(750), Enemy(840).Freeze(9), Enemy(890), Enemy(910);
    EXPECT_EQ(TargetsOf(ally), "700(840) 750(890)|700(840) 750(890)|700 750(890)|");
    EXPECT_EQ(TargetsOf(enemy), "560(420) 500(312,360)|560(420) 500(312,360)|560(420) 500(312,360)|");
}

TEST_F(HeroSkillsTest, AnArrowStillHitsUnitsAroundADeadTarget) {
    BeginWithSkill(R"(activeCount="1")", {blow + R"( arrowEffect="101" range="100,100")"});
    Hero &hero = Ally(420, {1}), &target = Enemy(705), &near = Enemy(780);
    Frame(32);
    target.Damage(99999, {}, {}, false);
    hero.Damage(99999, {}, {}, false);
    EXPECT_EQ(FramesOfHits(near, 60), Frames{25}) << "285 at 700 a second";
}

TEST_F(HeroSkillsTest, AnArrowStartsWhereItsShooterIsDrawnInACrowd) {
    BeginWithSkill(R"(activeCount="1")", {blow + R"( arrowEffect="101")"});
    for (int i = 0; i < 30; ++i) Ally(420);
    Hero& last = Ally(420, {1});
    Enemy(705);
    const SceneObject& shots = fight->_throwManager->Object();
    ASSERT_TRUE(RunUntil([&] { return shots.ChildCount() > 0; }, 2));
    const float figure = last.X() + last.Object().Child("CharacterRes").Position().x;
    EXPECT_LT(figure, last.X() - 100);
    EXPECT_NEAR(shots.ChildAt(0).Position().x, figure, 30);
}

TEST_F(HeroSkillsTest, APiercingShotWeakensWithEachHitAndEndsAfterAMinimalOne) {
    EXPECT_EQ(Shoot("1,-0.2,1,0,0,30", 7), (Losses{1000, 800, 600, 400, 200, 100, 0}));
}

TEST_F(HeroSkillsTest, APiercingShotCanGrowEveryFewHitsAndHasAHitLimit) {
    EXPECT_EQ(Shoot("1,0.5,2,0,5,30", 6), (Losses{1000, 1000, 1500, 1500, 2000, 0}));
}

TEST_F(HeroSkillsTest, APiercingShotEndsAtItsRange) {
    EXPECT_EQ(Shoot("1,0,0,200,0,30", 4), (Losses{1000, 1000, 0, 0}));
}

TEST_F(HeroSkillsTest, APiercingShotKillsSeveralAtOnceAndIsWeakenedByResistance) {
    BeginWithSkill(R"(activeCount="1")", {nearest + R"(functionType="4" arrowEffect="105" value="1,0,0,0,0,900")"});
    Hero& hero = Ally(400, {1});
    for (int i = 0; i < 4; ++i) Enemy(600)._hp = 1;
    Hero &wall = Enemy(700), &behind = Enemy(800), &flyer = Enemy(800, {}, Flyer);
    Act(hero, wall, Type::Penetrate_Resist, {-0.5f, 9});
    Frame(40);
    EXPECT_EQ((Losses{Lost(wall), Lost(behind), Lost(flyer), Lost(*fight->_enemyTower)}), (Losses{1000, 500, 0, 494}));
    EXPECT_EQ(fight->_enemyList.size(), 4u);
}

TEST_F(HeroSkillsTest, EverySkillRuleIsUsedSomewhere) {
    std::set<int> types, conditions, priorities, filters;
    auto note = [&](int skillId) {
        auto skill = TableManager::Get<DesignSkill>().GetData(skillId);
        conditions.insert(static_cast<int>(skill->_condition));
        for (auto [function, level] : skill->GetSkillFunction()) {
            types.insert(static_cast<int>(function->_functionType));
            priorities.insert(static_cast<int>(function->_targetPriorityType));
            filters.insert(function->_targetFilterType.begin(), function->_targetFilterType.end());
        }
    };
    for (int id = 101; id < 300; ++id)
        if (auto character = TableManager::Get<DesignCharacter>().GetData(id))
            std::ranges::for_each(character->_skill, note);
    for (int id = 1; id < 2000; ++id)
        if (auto stage = TableManager::Get<DesignStage>().GetData(id)) std::ranges::for_each(stage->_addSkillId, note);
    for (auto& [name, type] : EnumNames<Type>().Entries()) EXPECT_TRUE(types.contains(type)) << name;
    EXPECT_EQ(conditions, (std::set{0, 1, 2, 3, 4, 5, 6}));
    EXPECT_EQ(priorities, (std::set{0, 1, 2, 3, 4, 5, 9}));
    EXPECT_EQ(filters, (std::set{1, 2, 3, 4, 5, 6}));
}

}  // namespace
