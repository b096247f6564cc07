#include <set>

#include "base/Define.h"
#include "client/battle/controls/BattleSummon.h"
#include "client/battle/field/BattleCalcData.h"
#include "client/battle/field/BattleEnemySummon.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectTower.h"
#include "client/battle/view/BattleZoom.h"
#include "client/battle/windows/PopupGamePause.h"
#include "client/connection/WWWData.h"
#include "client/core/Option.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "engine/controls/UIScrollView.h"
#include "engine/device/Audio.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/HitTest.h"
#include "engine/objects/ComponentSteps.h"
#include "engine/widgets/UILabel.h"
#include "support/client/BattleFixture.h"
#include "tables/battle/DesignEnemyPattern.h"
#include "tables/battle/DesignStone.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/common/DesignGameConfig.h"

namespace {

constexpr int maren = 101, oswin = 102, snufflet = 201, fullJar = 57;

// Changes some table rows. Its frames take 1/16 s, because floats can add those up exactly.
class FieldTest : public BattleFixture {
protected:
    FieldTest() {
        SetStoneLevel(1, 10, 8, 200);
        SetStoneLevel(2, 30, 12, 280);
        auto& hero = Edit<DesignCharacter>(maren);
        hero._summonPrice = 75, hero._summonCoolTime = 5, hero._moveSpeed = 0;
        Edit<DesignCharacter>(snufflet)._moveSpeed = 0;
        Edit<DesignStage>(1)._enemyPattern = {1};
        SetParty({maren, oswin});
    }

    static void SetStoneLevel(int level, int upgrade, int income, int most) {
        auto& row = Edit(TableManager::Get<DesignStone>().GetData(1)->GetLevel(level));
        row._upgradeValue = upgrade, row._getValue = income, row._maxValue = most;
    }
    static DesignEnemyPatternData& Wave() { return Edit(TableManager::Get<DesignEnemyPattern>().GetData(1).at(0)); }
    static void Ticks(int count) { EngineFixture::Frame(count, 0.0625f); }

    // Returns the frames in which enemies appear, counting from 1. A frame is listed once for each enemy.
    std::vector<int> Arrivals(int frames) {
        std::vector<int> arrivals;
        for (int frame = 1; frame <= frames; ++frame) {
            const size_t before = fight->_enemyList.size();
            Ticks(1);
            arrivals.resize(arrivals.size() + fight->_enemyList.size() - before, frame);
        }
        return arrivals;
    }
    std::string Text(const std::string& path) { return fight->Object().Child("Menu/" + path).Need<UILabel>().Text(); }
    BattleSummon& Slot(size_t index) { return *fight->GetSummonList().at(index); }
    static bool IsToastShown(int textId) {
        return std::ranges::any_of(Root().Parent()->AllBelow<UILabel>(false),
                                   [&](auto* label) { return label->Text() == TableManager::String(textId); });
    }
};

TEST_F(FieldTest, ReturningFromTheBackgroundResumesTheMusicAndShowsThePauseWindow) {
    std::filesystem::remove(content.path / "Scene/Battle.xml");  // so that the shipped scene is used
    Audio::Start(true);
    SoundManager::Instance().LoadSound();
    BattleInfo::Instance().SetStage(1, {});
    SceneDirector::ChangeScene("Battle", SceneDirector::LoadingType::FadeEffect);
    ASSERT_TRUE(RunUntil([&] { return (fight = BattleData::Current()) && fight->_isPlay; }, 20));

    ComponentSteps::SetPaused(true);
    EXPECT_FALSE(Audio::IsMusicPlaying());
    ComponentSteps::SetPaused(false);
    EXPECT_TRUE(Audio::IsMusicPlaying());
    Seconds(1);
    EXPECT_TRUE(PopupManager::Instance().IsOpenPopup<PopupGamePause>());
    const float embers = fight->_stone = 0;
    Seconds(2);
    EXPECT_EQ(fight->_stone, embers);
    Play("tap Resume/Close");
    Seconds(2);
    EXPECT_GT(fight->_stone, embers);
    Audio::Stop();
}

TEST_F(FieldTest, TheFightPausesWhileTheWaitIndicatorShows) {
    Begin(1);
    Seconds(5);
    WWWData::createStaticIndicator();
    Seconds(1);
    const float held = fight->_enemySummon->GetTime();
    Seconds(2);
    EXPECT_EQ(fight->_enemySummon->GetTime(), held);
    WWWData::removeStaticIndicator();
    Seconds(1);
    EXPECT_GT(fight->_enemySummon->GetTime(), held);
}

TEST_F(FieldTest, UnitsOnTheSameSpotAreDrawnApart) {
    BeginEmpty();
    const auto monster = TableManager::Get<DesignCharacter>().GetData(snufflet)->GetCharacter();
    std::set<std::pair<float, float>> drawnAt;
    for (int i = 0; i < 8; ++i) {  // more than there are lanes
        auto& twin = fight->CreateHero(false, *monster);
        const Vec2 shift = twin.Object().Child("CharacterRes").Position();
        EXPECT_TRUE(drawnAt.emplace(shift.x, shift.y).second);
    }
}

TEST_F(FieldTest, ACrowdInFrontOfTheTowerDoesNotWidenTheField) {
    BeginEmpty();
    const auto& scroll = *fight->GetScrollView();
    const float length = scroll.Bounds().Size().x;
    for (int i = 0; i < 20; ++i) Place(true, maren);
    EXPECT_EQ(scroll.Bounds().Size().x, length);
}

TEST_F(FieldTest, TheViewStartsWithinTheBoundsOfTheField) {
    for (float zoom : {1.0f, 0.75f}) {
        Option::SetOption(Option::OptionType::BattleStagePinchScale, zoom);
        Begin(1);
        Seconds(3);
        auto& scroll = *fight->GetScrollView();
        const float rest = scroll.Object().Position().x;
        scroll.RestrictWithinBounds(true);
        EXPECT_NEAR(rest, scroll.Object().Position().x, 1) << zoom;
    }
}

TEST_F(FieldTest, AFieldNoWiderThanTheScreenIsNotScaled) {
    Edit<DesignStage>(1)._stageSize = Define::SCREEN_WIDTH;
    EXPECT_EQ(Build(1).Object().GetBelow<BattleZoom>()->GetScale(), 1);
}

TEST_F(FieldTest, TheFieldCanBeDraggedThroughTheItemIcons) {
    Begin(1, {fullJar});
    const auto& sign = fight->Object().Child(fmt::format("Menu/FunctionIcon_Positon/Grid/{}", fullJar));
    EXPECT_EQ(HitTest::At(sign.WorldPosition())->Name(), "BattleZone");
}

TEST_F(FieldTest, TheTombOfAKnockedBackFlyerFallsToTheGround) {
    Edit<DesignCharacter>(snufflet)._groundType = DesignCharacterData::GroundType::Air;
    BeginEmpty();
    auto& flyer = Place(false, snufflet);
    const SceneObject& figure = flyer.Object().Child("CharacterRes");
    const float shift = figure.Position().y;
    flyer.KnockBack(100, 0.5f);
    Ticks(4);
    flyer.SetDeath();
    Ticks(12);
    EXPECT_NEAR(flyer.Object().Position().y + figure.Position().y - shift, BattleData::GroundHeight(flyer._heroIndex),
                0.01);
}

TEST_F(FieldTest, StoneStartsFullGrowsEachFrameAndPaysForUpgrades) {
    BeginEmpty();
    EXPECT_EQ(Text("Stone/Count"), "200 / 200");
    EXPECT_EQ(Text("StoneLevelUp/Cost"), "80");

    fight->StoneLevelUp();
    EXPECT_EQ(Text("StoneLevelUp/Level"), "Lv. 2");
    EXPECT_EQ(fight->_needUpgradeStoneValue, 280) << "12 x 30 exceeds the maximum";
    Ticks(5);
    EXPECT_EQ(fight->_stone, 123.75f);
    EXPECT_EQ(Text("Stone/Count"), "123 / 280");

    auto isShort = [&] { return fight->Object().Child("Menu/StoneLevelUp/Short").IsActive(); };
    EXPECT_TRUE(isShort());
    Ticks(208);
    EXPECT_EQ(fight->_stone, 279.75f);
    fight->StoneLevelUp();
    EXPECT_EQ(fight->_stoneLevel, 2) << "a fraction of a stone doesn't count";
    EXPECT_TRUE(IsToastShown(46080));
    Ticks(100);
    EXPECT_EQ(fight->WholeStones(), 280);
    EXPECT_TRUE(fight->Object().Child("Menu/StoneLevelUp/Levelup_Ready").IsActive());
    EXPECT_FALSE(isShort());
}

TEST_F(FieldTest, TheTowerScalesTheStoneButNeverBelowTheFirstLevelsIncome) {
    auto& tower = Edit<DesignTower>(1);
    tower._stoneGetValue = 1.5f, tower._stoneMaxValue = 1.15f;
    BeginEmpty();
    EXPECT_EQ(fight->_stoneGetValue, 12);
    EXPECT_EQ(fight->_stoneMax, 230) << "as a double, 200 x 1.15 is cut to 229";
    EXPECT_EQ(fight->_needUpgradeStoneValue, 120);

    tower._stoneGetValue = 0.5f;
    BeginEmpty();
    EXPECT_EQ(fight->_stoneGetValue, 8);
}

TEST_F(FieldTest, OnlyAnUncheckedRewardRaisesTheStoneAboveItsMaximum) {
    BeginEmpty();
    fight->_stone = 190;
    fight->RewardStone(30, true);
    EXPECT_EQ(fight->_stone, 200);
    fight->RewardStone(30, false);
    fight->RewardStone(30, true);
    Ticks(32);
    EXPECT_EQ(Text("Stone/Count"), "230 / 200");
}

TEST_F(FieldTest, AnItemStartsTheStoneAtItsHighestLevel) {
    Begin(0, {fullJar});
    EXPECT_EQ(fight->_stoneLevel, fight->_designStone->GetMaxLevel()->_level);
    EXPECT_EQ(Text("StoneLevelUp/Cost"), "Max");
    EXPECT_FALSE(fight->Object().Child("Menu/StoneLevelUp/Levelup_Ready").IsActive());
    fight->StoneLevelUp();
    EXPECT_TRUE(IsToastShown(46081));
    EXPECT_EQ(fight->WholeStones(), fight->_stoneMax);
}

TEST_F(FieldTest, ASummonCostsItsPriceStartsACooldownAndIsCounted) {
    using enum BattleCalcData::Type;
    BeginEmpty();
    Slot(0).Summon(false);
    EXPECT_EQ(fight->_stone, 125);
    Slot(0).Summon(false);
    EXPECT_TRUE(IsToastShown(46079));
    Ticks(1);
    EXPECT_EQ(Text("Summon/1/SummonIcon/CoolTime/Time"), "5");

    fight->Play(false);
    Ticks(200);
    fight->Play(true);
    Ticks(78);
    EXPECT_EQ(Text("Summon/1/SummonIcon/CoolTime/Time"), "1");
    EXPECT_FALSE(Slot(0).PossibleSummon(false));
    Ticks(1);
    Slot(0).Summon(false);

    EXPECT_EQ(fight->_userList.size(), 3u);
    EXPECT_EQ(fight->_battleCalcData->GetValue(SummonPriceCount, 75), 2);
    EXPECT_EQ(fight->_battleCalcData->GetValue(SummonTarget, maren), 2);
    EXPECT_EQ(fight->_battleCalcData->GetValueCompare(SummonPriceCount, 76), 0);

    fight->_stone = 74.9f;
    Slot(0).Summon(false);
    EXPECT_TRUE(IsToastShown(46080)) << "the price is checked before the cooldown";
}

TEST_F(FieldTest, CooldownsShowDuringTheStartNotice) {
    SetTower(1, 1);
    Build(1);
    battle->ShowStartBattle();
    Ticks(2);
    ASSERT_FALSE(fight->_isPlay);
    Slot(0).Summon(false);
    fight->_stone = 0;
    Ticks(2);
    EXPECT_EQ(Text("Summon/1/SummonIcon/CoolTime/Time"), "5");
    for (auto veil : {"Summon/1/SummonIcon/CoolTime", "Summon/2/SummonIcon/Disable", "TowerSkill/Timer"})
        EXPECT_TRUE(fight->Object().Child("Menu").Child(veil).IsActive()) << veil;
}

TEST_F(FieldTest, AHotTimeUpdatesThePricesOnSummonCards) {
    BeginEmpty();
    auto group = MakeShared<EventBuffGroup>();
    group->_dayOfWeek = -1;
    group->_endTime = DateTime::MaxValue;
    group->_clientBuffList = {
        {._type = EventBuff::type::battle_spawn_price_down, ._valueList = {Decimal(0.2f)}, ._conditionList = {}}};
    EventBuffManager::Instance().SetBuffList({group});
    Ticks(1);
    EXPECT_EQ(Text("Summon/1/SummonIcon/Cost"), "60");
    Slot(0).Summon(false);
    EXPECT_EQ(fight->_stone, 140);
}

TEST_F(FieldTest, SummonsOnAFullFieldAreRefusedAndCostNothing) {
    BeginEmpty();
    for (int i = 0; i < TableManager::GameConfig("summonMax", 1); ++i) Place(true, maren);
    Slot(0).Summon(true);
    EXPECT_FALSE(IsToastShown(46096)) << "auto-play shows no message";
    Slot(0).Summon(false);
    EXPECT_TRUE(IsToastShown(46096));
    EXPECT_EQ(fight->_stone, 200);
    EXPECT_EQ(Slot(0).GetCoolTime(), 0);
    EXPECT_EQ(fight->_battleCalcData->GetValue(BattleCalcData::Type::SummonCount, 0), 0);
}

TEST_F(FieldTest, WavesArriveOnTheExactFrame) {
    const struct {
        const char* what;
        std::function<void(DesignEnemyPatternData&)> set;
        std::vector<int> frames;
    } cases[] = {
        {"three from second 20", [](auto& row) { row._startTime = 20, row._repeat = 3; }, {321, 481, 641}},
        {"until second 15", [](auto& row) { row._endTime = 15; }, {2, 162}},
        {"three at a time",
         [](auto& row) { row._repeat = 1, row._summonEnemyAmount = 3, row._summonEnemyCooltime = 0.5f; },
         {2, 9, 17}},
        {"faster twice",
         [](auto& row) { row._intervalGrowCount = 2, row._intervalGrowValue = 3, row._intervalGrowMax = 2; },
         {2, 162, 322, 434, 546, 610, 674, 738}},
        {"never faster than a second",
         [](auto& row) {
             row._intervalGrowCount = row._intervalGrowMax = 1, row._intervalGrowValue = 30, row._repeat = 4;
         },
         {2, 162, 178, 194}},
    };
    for (auto& each : cases) {
        Wave() = {._characterGroupId = 1,
                  ._characterLevel = 1,
                  ._addSkillId = {},
                  ._summonEnemyAmount = 1,
                  ._contentsFunctionData = {},
                  ._interval = 10};
        each.set(Wave());
        Begin(1);
        EXPECT_EQ(Arrivals(800), each.frames) << each.what;
        EXPECT_EQ(fight->_enemySummon->GetTime(), 50) << each.what;
    }
}

// Rows come from whichever server the player joins, so they can't be trusted.
TEST_F(FieldTest, BadRowsCannotFloodTheFieldWithEnemies) {
    Wave()._interval = Wave()._summonEnemyCooltime = 0;
    Wave()._summonEnemyAmount = INT_MAX;
    Edit<DesignStage>(1)._enemyPattern.assign(20'000'000, 1);  // creating them all would take minutes
    Begin(1);
    Ticks(10);
    EXPECT_LE(fight->_enemyList.size(), 1001u);
}

TEST_F(FieldTest, WavesCanBeTriggeredByTheTowersHealthOrHits) {
    using Timing = DesignEnemyPatternData::PetternActiveTimingType;
    Wave()._repeat = Wave()._summonEnemyAmount = 1;
    Wave()._petternActiveTimingType = Timing::TowerHP;
    Wave()._petternActiveTimingTypeValue = 0.6f;
    Edit<DesignStage>(1)._enemyPlusLevel = -7;
    Begin(1);
    fight->_enemyTower->_hpMax = 1000;
    fight->_enemyTower->_hp = 601;
    EXPECT_EQ(Arrivals(20), std::vector<int>());
    fight->_enemyTower->_hp = 600;
    EXPECT_EQ(Arrivals(20), std::vector{2});
    EXPECT_EQ(fight->_enemyList.back()->AsHero()->GetCharacter()->_level, 1);

    Wave()._petternActiveTimingType = Timing::TowerAttackCount;
    Wave()._petternActiveTimingTypeValue = 2.9f;
    Begin(1);
    fight->_enemyTower->_hitCount = 1;
    EXPECT_EQ(Arrivals(20), std::vector<int>());
    fight->_enemyTower->_hitCount = 2;
    EXPECT_EQ(Arrivals(20), std::vector{2});
}

TEST_F(FieldTest, AWaveWithAnUnknownEnemyStillAppliesItsTimedModifiers) {
    constexpr int lessIncome = 31;
    Edit<DesignTower>(1)._stoneGetValue = 4;
    Edit(TableManager::Get<DesignCharacterGroup>()._data.at(0))._characterId = 999;
    Wave()._repeat = 1;
    Wave()._contentsFunctionData = {{._designId = lessIncome, ._value = -0.5f}};
    Wave()._contentsFunctionTime = 2;
    Begin(1);
    EXPECT_EQ(std::exchange(log.problems, {}).size(), 1u);

    EXPECT_EQ(Arrivals(32), std::vector<int>());
    EXPECT_EQ(fight->_stoneGetValue, 16);
    Ticks(1);
    EXPECT_EQ(fight->_stoneGetValue, 32);
}

TEST_F(FieldTest, WavesThatRenewTheirModifiersKeepTheirIcons) {
    Wave()._interval = 0;
    for (int condition = 0; condition < 1000; ++condition)
        Wave()._contentsFunctionData.push_back({._designId = 1, ._condition = condition, ._value = 0.1f});
    Begin(1);
    Ticks(3);
    const SceneObject& icons = fight->Object().Child("Menu/BuffDebuff_Grid");
    EXPECT_EQ(icons.ChildCount(), 100u) << "a row can't ask for more";
    const Ref<SceneObject> first = icons.ChildAt(0);
    Ticks(3);
    EXPECT_TRUE(first);
}

TEST_F(FieldTest, AutoPlayGivesDistantTargetsLessWeight) {
    auto& stage = Edit<DesignStage>(1);
    stage._victoryType = DesignStageData::VictoryType::TargetKill, stage._victoryTypeValue = {snufflet};
    stage._enemyPlusLevel = 2;
    BeginEmpty();
    auto& target = Place(false, snufflet);
    target.GetCharacter()->_battleScore = 1001;
    for (auto [distance, score] : {std::pair{500, 1001}, {501, 750}, {801, 500}, {1400, 250}, {1401, 0}}) {
        target.Object().SetPosition({312.0f + float(distance), 0});
        EXPECT_EQ(fight->SumBattleScore(false, false), score + 300) << distance;
    }
}

}  // namespace
