#include "client/battle/controls/BattleSummon.h"
#include "client/battle/field/BattleEnemySummon.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectTower.h"
#include "support/client/BattleFixture.h"
#include "tables/battle/DesignEnemyPattern.h"
#include "tables/characters/CharacterGrowth.h"

namespace {

using Result = BattleData::Result;

constexpr int maren = 101, oswin = 102, pim = 103, gold = 1, rainOfEmbers = 1, autoPlayItem = 52;

// How a new player fights, with one press every two seconds.
struct Habits {
    int stoneLevel = 3;  // raised up to this level while the player isn't outnumbered
    bool usesSkill = true;
};

class ShippedStagesTest : public BattleFixture {
protected:
    // Sets up a player at this stage, who has spent no more than the gold of the start kit and the average rewards of
    // the stages before. First the tower goes as high as the team level allows by then, and the rest of the gold goes
    // into the heroes.
    void GrowUpTo(int stageId) {
        constexpr int64_t kitGold = 3000;
        const std::vector<int> heroes = stageId == 1 ? std::vector{maren, oswin} : std::vector{maren, oswin, pim};
        const int towerLevel = stageId > 8 ? 4 : stageId > 6 ? 3 : stageId > 2 ? 2 : 1;
        int64_t left = kitGold;
        for (int level = 1; level < towerLevel; ++level) left -= Edit<DesignTower>(level)._needItem.at(gold);
        for (int cleared = 1; cleared < stageId; ++cleared) left += GoldOf(Edit<DesignStage>(cleared));
        int level = 1;
        for (; level < stageId; ++level) {
            left -= TableManager::Get<DesignCharacterLevel>().GetData(1, 1, level + 1)->_needItem.at(gold) *
                    std::ssize(heroes);
            if (left < 0) break;
        }
        SetParty(heroes, level);
        SetTower(towerLevel, rainOfEmbers);
    }

    static int64_t GoldOf(const DesignStageData& stage) {
        return stage._fixedRewardItemValue.at(0) + stage._rewardItemValue.at(0) * stage._rewardItemSeed.at(0) / 100;
    }

    Result Fight(int stageId, Habits habits = {}, uint64_t seed = 1) {
        Begin(stageId, {}, seed);
        for (int press = 0; press < 120 && !RunToEnd(2); ++press) Press(habits);
        return fight->_result;
    }

    // Returns what a fight costs on average, in seconds. Losing the whole tower would add two minutes.
    float Toll(int stageId, Habits habits) {
        constexpr int fights = 3;
        float toll = 0;
        for (int seed = 1; seed <= fights; ++seed) {
            Fight(stageId, habits, seed);
            const BattleObjectTower& tower = *fight->_userTower;
            toll += fight->_enemySummon->GetTime() + 120.0f * (tower._hpMax - tower._hp) / tower._hpMax;
        }
        return toll / fights;
    }

    void Press(Habits habits) {
        BattleObjectTower& tower = *fight->_userTower;
        if (habits.usesSkill && tower.PossibleUseSkill()) {
            tower.UseSkill(true);
            if (!tower.PossibleUseSkill()) return;
        }
        if (fight->_stoneLevel < habits.stoneLevel &&
            fight->_userList.size() >= std::max<size_t>(fight->_enemyList.size(), 2))
            return fight->StoneLevelUp();
        auto& slots = fight->GetSummonList();
        for (size_t tried = 0; tried < slots.size() && slots[_turn % slots.size()]->GetCoolTime() > 0; ++tried) ++_turn;
        if (slots[_turn % slots.size()]->PossibleSummon(false)) slots[_turn++ % slots.size()]->Summon(false);
    }

private:
    size_t _turn = 0;
};

TEST_F(ShippedStagesTest, ANewPlayerWinsTheFirstNineStagesAtTheFirstTry) {
    for (int stageId = 1; stageId <= 9; ++stageId) {
        GrowUpTo(stageId);
        for (uint64_t seed : {1, 2, 3}) {
            SCOPED_TRACE(fmt::format("stage {}, seed {}", stageId, seed));
            EXPECT_EQ(Fight(stageId, {}, seed), Result::Win);
            EXPECT_GE(fight->_enemySummon->GetTime(), 30);
            EXPECT_LE(fight->_enemySummon->GetTime(), 120);
        }
    }
}

TEST_F(ShippedStagesTest, StoneUpgradesPayOffFromStageSixAndTheTowerSkillInStageNine) {
    constexpr int crowdOfBoots = 9, firstBoss = 10;
    for (int stageId = 6; stageId <= firstBoss; ++stageId) {
        SCOPED_TRACE(fmt::format("stage {}", stageId));
        GrowUpTo(stageId);
        const float asTaught = Toll(stageId, {});
        EXPECT_GT(Toll(stageId, {.stoneLevel = 1}), asTaught + 10);
        if (stageId == crowdOfBoots) {
            EXPECT_GT(Toll(stageId, {.usesSkill = false}), asTaught + 5);
        }
    }
}

TEST_F(ShippedStagesTest, ThePlayersChoicesDecideTheFirstBossFight) {
    GrowUpTo(10);
    EXPECT_EQ(Fight(10), Result::Win);
    EXPECT_EQ(Fight(10, {.stoneLevel = 1, .usesSkill = false}), Result::Lose) << "by summons alone";
    for (int hero : {maren, oswin, pim}) {
        SetParty({hero}, 5);
        EXPECT_EQ(Fight(10), Result::Lose) << "with only hero " << hero;
    }
    GrowUpTo(1);
    EXPECT_EQ(Fight(10), Result::Lose) << "without any growth";
}

// Beyond the first world, the target appears at once. If it takes longer, the view shows the player's own tower
// meanwhile.
TEST_F(ShippedStagesTest, TheViewWaitsOnlyBrieflyForATarget) {
    auto isTarget = [](auto& enemy) { return enemy->AsHero() && enemy->AsHero()->_isTargetKill; };
    for (auto stage : TableManager::Get<DesignStage>()._data) {
        if (!stage->HasTarget() || stage->IsTimed()) continue;
        Begin(stage->_id);
        Seconds(2);
        const bool hasCome = std::ranges::any_of(fight->_enemyList, isTarget);
        Seconds(2);
        EXPECT_TRUE(hasCome || fight->GetViewCenterPosX() < stage->_stageSize / 2) << stage->_id;
        EXPECT_TRUE(hasCome || stage->_worldId == 1) << stage->_id;
    }
}

// Beating any monster of the target's kind wins the fight, so a second one would end it unexpectedly.
TEST_F(ShippedStagesTest, ExactlyOneEnemyOfTheTargetsKindAppears) {
    for (auto stage : TableManager::Get<DesignStage>()._data) {
        if (!stage->HasTarget()) continue;
        int arrivals = 0;
        for (int patternId : stage->_enemyPattern)
            for (auto line : TableManager::Get<DesignEnemyPattern>().GetData(patternId)) {
                auto enemy = line->GetCharacter(*stage);
                if (enemy && enemy->_designId == stage->TargetId())
                    arrivals += line->_repeat == 1 ? line->_summonEnemyAmount : 2;
            }
        EXPECT_EQ(arrivals, 1) << stage->_id;
    }
}

TEST_F(ShippedStagesTest, AutoPlayWinsEveryStageWithAPartyOfMatchingLevel) {
    for (auto stage : TableManager::Get<DesignStage>()._data) {
        const int level = std::clamp(stage->_enemyPlusLevel + 6 * Edit<DesignTower>(stage->_enemyTower)._level, 1, 50);
        SetParty({maren, oswin, pim, 104, 105, 107, 108, 110}, level, (level + 9) / 10);
        SetTower(std::max(level / 5, 1), rainOfEmbers);
        Begin(stage->_id, {autoPlayItem});
        EXPECT_TRUE(RunToEnd(300)) << stage->_id;
        EXPECT_EQ(fight->_result, Result::Win) << stage->_id;
    }
}

}  // namespace
