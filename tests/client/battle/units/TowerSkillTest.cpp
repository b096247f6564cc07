#include <fmt/format.h>
#include <gtest/gtest.h>
#include "DuelFixture.h"
#include "client/battle/view/BattleZoom.h"
#include "client/core/Option.h"

namespace {

using Frames = std::vector<int>;
using SkillType = TowerSkill::SkillType;

struct TowerSkillTest : DuelFixture {
    // Starts a fight with this tower skill, whose level has these columns, and waits until the skill is ready.
    void BeginWith(SkillType type, const std::string& columns) {
        SetTower(1, static_cast<int>(type), 99);
        Begin({{"towerSkillLevel", fmt::format(R"(<Level id="9" skillType="{}" level="99" cooltime="2" {}/>)",
                                               static_cast<int>(type), columns)}});
        tower = fight->_userTower.Get();
        Frame(119);
        EXPECT_FALSE(tower->PossibleUseSkill());
        Frame(2);
        EXPECT_TRUE(tower->PossibleUseSkill());
    }
    void Use() {
        Frame();  // lets the markers find the enemies
        tower->UseSkill(true);
    }

    BattleObjectTower* tower = nullptr;
};

TEST_F(TowerSkillTest, TheRainHitsEnemiesInReachSeveralTimesAndIgnoresDefence) {
    BeginWith(SkillType::Arrow, R"(distance="500" attack="50" attackCount="3" barrierValue="0" stun="0")");
    Hero& beyond = Enemy(863);
    Use();
    EXPECT_TRUE(tower->PossibleUseSkill()) << "nobody is in reach";

    Hero& within = Enemy(862, {}, Armoured);
    within.ShieldHP(30);
    Use();
    EXPECT_FALSE(tower->PossibleUseSkill());
    EXPECT_FALSE(fight->GetBattleZoneEffectRoot().Child("SkillDistance").IsActive())
        << "it hides at once, because a paused fight has no next frame";
    EXPECT_EQ(FramesOfHits(within, 100), (Frames{36, 42, 48}));
    EXPECT_EQ(std::tuple(Lost(within), Lost(beyond)), std::tuple(120, 0));
}

TEST_F(TowerSkillTest, TheBarrierShieldsEachHeroInProportionToTheirHealth) {
    BeginWith(SkillType::Barrier, R"(range="600" barrierValue="0.15" stun="0")");
    Hero &ally = Ally(1000), &enemy = Enemy(400);
    Use();
    Frame(30);
    EXPECT_EQ(std::tuple(ally._shieldHP, enemy._shieldHP, tower->_shieldHP), std::tuple(1500, 0, 0));
}

TEST_F(TowerSkillTest, TheExplosionBeginsAtTheNearestEnemy) {
    BeginWith(SkillType::Explosion, R"(distance="400" range="200" attack="420" barrierValue="0" stun="2")");
    Hero &edge = Enemy(950), &nearest = Enemy(700), &beyond = Enemy(951);
    Act(edge, edge, Type::Stun_Resist, {-1, 9});
    Frame(30);
    EXPECT_NEAR(tower->GetWaitSkillUseTimeInEnemy(), 0.5f, 0.001f);
    Frame();
    fight->GetBattleZoneEffectRoot().Child("SkillArea").SetPosition({});  // the marker is only for display
    tower->UseSkill(true);
    Frame(42);
    EXPECT_EQ(std::tuple(Lost(nearest), Lost(edge), Lost(beyond)), std::tuple(420, 420, 0));
    EXPECT_EQ(std::tuple(nearest._stunTime, edge._stunTime), std::tuple(2, 0));
}

TEST_F(TowerSkillTest, TheTornadoHitsEachMonsterOnceAndNoTower) {
    BeginWith(SkillType::Tornado, R"(attack="180" knockback="130" barrierValue="0" stun="0")");
    for (int i = 0; i < 3; ++i) Enemy(500)._hp = 1;
    Hero& thrown = Enemy(500);
    Use();
    Frame(30);
    Hero& late = Enemy(1100);
    Frame(150);
    EXPECT_EQ(std::tuple(Lost(thrown), Lost(late), Lost(*fight->_enemyTower)), std::tuple(180, 180, 0));
    EXPECT_EQ(thrown.X(), 630);
    EXPECT_EQ(fight->_enemyList.size(), 3u);
    EXPECT_FALSE(fight->GetBattleZoneEffectRoot().Find("3004"));
}

TEST_F(TowerSkillTest, MoneyArrivesLaterAndOverfillsTheJar) {
    BeginWith(SkillType::Money, R"(getStone="30" barrierValue="0" stun="0")");
    Use();
    EXPECT_EQ(fight->WholeStones(), fight->_stoneMax);
    Frame(120);
    EXPECT_EQ(fight->WholeStones(), fight->_stoneMax + 30);
}

TEST_F(TowerSkillTest, WithoutASkillTheTowerDoesNothing) {
    Begin();
    Hero& enemy = Enemy(400);
    Frame(5);
    fight->_userTower->UseSkill(true);
    Frame(60);
    EXPECT_EQ(Lost(enemy), 0);
    EXPECT_EQ(fight->_userTower->FindSkillAreaEnemyBattleScore(), 0);
}

struct BattleZoomTest : DuelFixture, testing::WithParamInterface<std::pair<float, float>> {};

TEST_P(BattleZoomTest, ASavedZoomIsUsedUnlessTheFieldWouldBeNarrowerThanTheScreen) {
    const auto [saved, scale] = GetParam();
    Option::SetOption(Option::OptionType::BattleStagePinchScale, saved);
    Begin();
    const SceneObject& field = fight->Object().Child("BattleZone/Shaking/Scale");
    EXPECT_FLOAT_EQ(field.Scale().x, scale);
    EXPECT_FLOAT_EQ(field.Position().y, 100 + 75 * (1 - scale));
}

INSTANTIATE_TEST_SUITE_P(Saved, BattleZoomTest, testing::Values(std::pair(0.75f, 0.6f), std::pair(0.5f, 0.8f)));

}  // namespace
