#include <gtest/gtest.h>
#include "DuelFixture.h"
#include "base/numbers/Random.h"
#include "base/time/GameClock.h"
#include "client/battle/skills/BattleContentsFunction.h"
#include "client/cards/figures/CharacterResBase.h"
#include "engine/animation/UISkeleton.h"
#include "engine/controls/UISlider.h"
#include "engine/widgets/BeforeDraw.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"

namespace {

using Texts = std::vector<std::string>;
using Frames = std::vector<int>;

struct SkillActionTest : DuelFixture {
    SkillActionTest() {
        Begin();
        self = &Ally(500);
        target = &Enemy(700, {}, Armoured);
    }
    int64_t Act(Type type, std::vector<float> values, int buffId = 1) {
        return DuelFixture::Act(*self, *target, type, std::move(values), buffId);
    }
    UISlider& Bar() const { return target->Object().Child("UI/HP").Need<UISlider>(); }

    Hero *self, *target;
};

TEST_F(SkillActionTest, AHitGoesThroughDefenceAndThenThroughBothShields) {
    Act(Type::Shield_HP, {300});
    Act(Type::Shield_Count, {1});
    EXPECT_EQ(Bar().Foreground()->Name(), "BarrierCount");

    EXPECT_EQ(Act(Type::Attack, {1.15f}), 750);  // 1150 - 400; with a double it would be 1149 - 400
    EXPECT_EQ(std::tuple(Lost(*target), target->_shieldHP), std::tuple(0, 300));
    EXPECT_EQ(Numbers(*target), (Texts{"-1", "0"}));
    EXPECT_EQ(Bar().Foreground()->Name(), "BarrierHP");
    EXPECT_FALSE(HasMarker(*target, "ShieldCount"));

    Frame(60);
    Act(Type::Attack, {1.15f});
    EXPECT_EQ(Lost(*target), 450);
    EXPECT_EQ(Numbers(*target), (Texts{"-300", "450"}));
    EXPECT_FALSE(HasMarker(*target, "ShieldHP"));
    EXPECT_FLOAT_EQ(Bar().Value(), 0.955f);
    EXPECT_EQ(fight->_userMaximumDamage, 750);
    EXPECT_EQ(target->_hitCount, 2);
}

TEST_F(SkillActionTest, SimultaneousHitsShowOneNumberAndLaterHitsANewOneAboveIt) {
    for (int hit = 0; hit < 5; ++hit) Act(Type::Attack, {1.15f});
    EXPECT_EQ(Numbers(*target), Texts{"3750"});
    Act(Type::Attack, {1.15f});
    EXPECT_EQ(Numbers(*target), Texts{"4500"}) << "even if the number already shows";

    Frame(15);
    Act(Type::Attack, {1.15f});
    EXPECT_EQ(Numbers(*target), (Texts{"4500", "750"}));
    const auto places = target->Object().Child("DamageLabel").Children();
    EXPECT_GT(places[1]->Position().y, places[0]->Position().y + 40);
}

TEST_F(SkillActionTest, DamageNumbersAreNeverCutByTheEdgeOfTheView) {
    constexpr float edge = 360;
    int inside = 0, outside = 0;
    for (int x = 900; x <= 1400; x += 20) {
        Hero& unit = Enemy(float(x));
        DuelFixture::Act(*self, unit, Type::Attack, {1});
        EXPECT_EQ(Numbers(unit), Texts{"1000"});
        auto* number = unit.Object().Child("DamageLabel").GetBelow<UILabel>();
        const float place = number->Object().WorldPosition().x;
        const float reach = number->FontSize() * 1.1f * number->Object().World().right.x;
        if (place + reach <= edge) ++inside;
        if (place - reach >= edge) ++outside;
    }
    EXPECT_EQ(inside + outside, 26);
    EXPECT_GT(outside, 0) << "the numbers of units out of sight";
}

TEST_F(SkillActionTest, NeitherDefenceNorFreezingLowersAHitBelowItsMinimum) {
    EXPECT_EQ(Act(Type::Attack, {0.3f}), 30);
    Act(Type::Freeze, {5});
    EXPECT_EQ(Act(Type::Attack, {1.301f}), 450);  // half of 901
    EXPECT_EQ(Act(Type::Attack, {0.48f}), 48);    // half of 80 would be less than the minimum
    EXPECT_EQ(target->Damage(-5, {}, {}, false), 1);
}

TEST_F(SkillActionTest, AFrozenUnitStaysTintedAfterAHitFlashUntilItThaws) {
    constexpr int flashingHit = 3011;
    auto& figure = *target->GetCharacterRes().Object().GetBelow<UISkeleton>();
    Act(Type::Freeze, {1});
    const Color ice = figure.Tint();
    target->AddEffect(flashingHit, {});
    EXPECT_NE(figure.Tint(), ice);
    Frame(30);
    EXPECT_EQ(figure.Tint(), ice);
    Frame(40);
    EXPECT_EQ(figure.Tint(), Color{});
}

TEST_F(SkillActionTest, ValuesGrowWithTheLevel) {
    auto& function = Function(Type::Attack, {1});
    function._plusValue = {0.25f};
    EXPECT_EQ(self->ActionSkill(*target, function, 3), 1100);
}

TEST_F(SkillActionTest, ADrawEqualToTheCriticalChanceIsStillCritical) {
    for (auto [drawn, chance, damage] : {std::tuple(30, 0.3f, 1600), {31, 0.3f, 600}, {0, 0.0f, 1600}}) {
        uint64_t seed = 1;
        while (Util::SetRandomSeed(seed), Util::Next(0, 101) != drawn) ++seed;
        Util::SetRandomSeed(seed);
        EXPECT_EQ(Act(Type::Critical_Attack, {1, chance, 2}), damage) << drawn;
    }
}

TEST_F(SkillActionTest, AReflectionReturnsAShareOfTheFullHitWithinItsReach) {
    Act(Type::Reflect, {0.25f, 0.995f, 100});
    Act(Type::Reflect, {0.2f, 50, 900});  // weaker, so nothing changes
    Act(Type::Shield_HP, {5000});
    self->ActionSkillAndReflect(*target, Function(Type::Attack, {1}), 1);
    EXPECT_EQ(Lost(*self), 150);

    self->AdjustSummonPos(-1);
    self->ActionSkillAndReflect(*target, Function(Type::Attack, {1}), 1);
    EXPECT_EQ(Lost(*self), 150);
    Frame(60);
    EXPECT_FALSE(HasMarker(*target, "Reflect"));
}

TEST_F(SkillActionTest, ResistancesWeakenEffectsAndAtMinusOneBlockThem) {
    Act(Type::Stun_Resist, {-0.5f, 9});
    Act(Type::Stun, {6});
    Act(Type::Stun, {4});  // doesn't shorten the stun
    EXPECT_EQ(target->_stunTime, 3);
    Act(Type::Stun_Remover, {0.5f});
    EXPECT_EQ(target->_stunTime, 1.5f);

    Act(Type::Defence_Debuff_Resist, {-0.6f, 9}, 1);
    Act(Type::Defence_Debuff, {-0.5f, 9}, 3);
    EXPECT_EQ(target->GetDefence(nullptr), 320);
    Act(Type::Defence_Debuff_Resist, {-0.6f, 9}, 2);
    Act(Type::Defence_Debuff, {-0.9f, 9}, 4);
    EXPECT_EQ(target->GetDefence(nullptr), 320);

    Act(Type::Freeze_Resist, {-1, 9});
    Act(Type::Freeze, {2});
    EXPECT_EQ(target->_freezeTime, 0);
}

TEST_F(SkillActionTest, AKnockBackEndsAtTheUnitsTowerAndPausesOtherEffects) {
    Act(Type::KnockBack_Resist, {-0.5f, 0, 9});
    Act(Type::Stun, {1});
    Act(Type::KnockBack, {200, 0.495f});
    Frame(30);
    EXPECT_EQ(target->Object().Position(), (Vec2{800, -100}));
    EXPECT_EQ(target->_stunTime, 1);
    Act(Type::KnockBack, {5000, 0.1f});
    Frame(10);
    EXPECT_EQ(target->X(), 1440 - 312);
}

TEST_F(SkillActionTest, TheBarUpdatesWhenAShieldIsRemoved) {
    Act(Type::Attack, {1.4f});
    Act(Type::Shield_Percent, {0.2f});
    Act(Type::Shield_HP, {500});  // weaker
    Act(Type::Shield_HP_Remover, {0.25f});
    EXPECT_EQ(std::tuple(target->_shieldHP, Bar().Value()), std::tuple(1500, 0.75f));
    Act(Type::Shield_HP_Remover, {3});
    EXPECT_EQ(std::tuple(target->_shieldHP, Bar().Value()), std::tuple(0, 0.9f));
}

TEST_F(SkillActionTest, ABurnTicksItsFullCountAndStopsDuringAPause) {
    Act(Type::Burn_Resist, {-0.5f, 9});
    Act(Type::Burn, {0.2f, 3, 0.495f}, 5);
    EXPECT_TRUE(HasMarker(*target, "Burn"));
    fight->Play(false);
    Frame(100);
    fight->Play(true);
    EXPECT_EQ(FramesOfHits(*target, 130), (Frames{30, 60, 90}));
    EXPECT_EQ(Lost(*target), 300);  // burning ignores defence
    EXPECT_FALSE(HasMarker(*target, "Burn"));
}

TEST_F(SkillActionTest, AKillingTickLeavesNoMarkersAndPaysTheRewardOnce) {
    Act(Type::Attack_Buff, {0.1f, 9});
    Act(Type::Poison, {20, 1, 0.01f});
    Act(Type::Burn, {20, 5, 0.01f});
    fight->_stone = 0;
    Frame();
    EXPECT_TRUE(target->_isDeath);
    EXPECT_FALSE(HasMarker(*target, "601") || HasMarker(*target, "Burn"));
    EXPECT_EQ(Numbers(*target).size(), 1u);
    EXPECT_EQ(fight->WholeStones(), 7);
    EXPECT_EQ(fight->_enemyList.size(), 1u);
}

TEST_F(SkillActionTest, ANewBuffStacksOnlyWithStrongerOnesOfItsKind) {
    auto attackAfter = [&](DesignSkillFunctionData& function) {
        self->ActionSkill(*target, function, 1);
        return target->GetAttack(nullptr);
    };
    auto& first = Function(Type::Attack_Buff, {0.2f, 9});
    EXPECT_EQ(attackAfter(first), 1200);
    first._value[0] = 0.15f;
    EXPECT_EQ(attackAfter(first), 1150);  // a function replaces its own buff, even a stronger one
    EXPECT_EQ(attackAfter(Function(Type::Attack_Buff, {0.1f, 9})), 1250);
    EXPECT_EQ(attackAfter(Function(Type::Attack_Buff, {0.15f, 1.9f})), 1150);
    EXPECT_EQ(attackAfter(Function(Type::Attack_Debuff, {-5, 9}, 4)), 1);
    EXPECT_EQ(target->Object().Child("UI/BuffIcon").ChildCount(), 2u);

    EXPECT_EQ(attackAfter(Function(Type::Debuff_Remover, {})), 1150);
    Frame(61);  // 1.9 seconds count as one
    EXPECT_EQ(target->GetAttack(nullptr), 1000);
    EXPECT_FALSE(HasMarker(*target, "601"));
}

TEST_F(SkillActionTest, ALastingEffectEndsWithTheLastBuffThatShowsIt) {
    Act(Type::Defence_Buff, {0.1f, 9}, 2);
    Act(Type::MoveSpeed_Buff, {0.1f, 9}, 6);
    Act(Type::Buff_Remover, {2});
    EXPECT_TRUE(HasMarker(*target, "602"));
    Act(Type::Debuff_Remover, {6});  // removes the buff with this id, whatever its kind
    EXPECT_FALSE(HasMarker(*target, "602"));
}

TEST_F(SkillActionTest, WalkingReadsSpeedBuffsWithoutPlayingTheirEffects) {
    Hero& walker = Ally(100, {}, Walker);
    auto& slow = Function(Type::MoveSpeed_Debuff, {-0.5f, 9}, 11);
    slow._actionEffect = 14;
    self->ActionSkill(walker, slow, 1);
    Frame(60);
    EXPECT_NEAR(walker.X(), 160, 0.01);
    BeforeDraw::CallAll();
    EXPECT_FALSE(walker.Object().FindDeep("14"));
    walker.GetBuffValue(Type::MoveSpeed_Debuff);
    BeforeDraw::CallAll();
    EXPECT_TRUE(walker.Object().FindDeep("14"));
}

// Modifier 1 multiplies everyone's attack.
TEST_F(SkillActionTest, CachedStatsFollowWaveModifiers) {
    auto addTimed = [&](float value, float time) { fight->AddEnemyPatternContentsFunction({{1, 0, value, 0}}, time); };
    EXPECT_EQ(target->GetAttack(self), 1000);
    addTimed(0.2f, 0.995f);
    addTimed(0.1f, 30);  // smaller, so neither value nor time changes
    EXPECT_EQ(target->GetAttack(self), 1200);
    Frame(59);
    addTimed(-0.3f, 0.995f);
    Frame(59);
    EXPECT_EQ(target->GetAttack(self), 700);
    EXPECT_TRUE(fight->Object().Find("Menu/BuffDebuff_Grid/0"));
    Frame();
    EXPECT_EQ(target->GetAttack(self), 1000);
    EXPECT_FALSE(fight->Object().Find("Menu/BuffDebuff_Grid/0"));
}

TEST_F(SkillActionTest, CachedStatsFollowHotTimes) {
    EXPECT_EQ(self->GetAttack(target), 1000);
    auto group = MakeShared<EventBuffGroup>();
    group->_dayOfWeek = -1;
    group->_startTime = Util::GetCurrentTime().AddSeconds(1);
    group->_endTime = Util::GetCurrentTime().AddSeconds(3);
    auto& buff = group->_clientBuffList.emplace_back();
    buff._type = EventBuff::type::battle_stat_attack_up;
    buff._valueList = {Decimal(0.5f)};
    EventBuffManager::Instance().SetBuffList({group});
    Frame(120);
    EXPECT_EQ(std::tuple(self->GetAttack(target), target->GetAttack(self)), std::tuple(1500, 1000));
    Frame(120);
    EXPECT_EQ(self->GetAttack(target), 1000);
}

}  // namespace
