#include "client/battle/controls/BattleAutoPlay.h"
#include "client/battle/controls/BattleSummon.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectTower.h"
#include "support/client/BattleFixture.h"
#include "tables/battle/DesignAutoPlaySetting.h"
#include "tables/battle/DesignStone.h"
#include "tables/characters/DesignCharacter.h"

namespace {

constexpr int striker = 101, guard = 102, giant = 103, walker = 201, flyer = 203;

// Three heroes that cost 100 stones each. Each is the best in one stat, and only the giant can hit flyers.
class AutoPlayTest : public BattleFixture {
protected:
    struct Strength {
        int64_t dps, defence, hp;
    };

    AutoPlayTest() {
        for (int id : {striker, guard, giant}) {
            auto& row = Edit<DesignCharacter>(id);
            row._summonPrice = 100;
            row._attackGroundType = id == giant ? std::vector{1, 2} : std::vector{1};
        }
        SetParty({giant, guard, striker});
    }

    // Puts an ally with these stats on the field, and an enemy with 100 of each.
    void Prepare(Strength own, int enemyId = walker) {
        BeginEmpty();
        Set(Slot(striker).GetCharacter(), {900, 200, 200});
        Set(Slot(guard).GetCharacter(), {300, 900, 100});
        Set(Slot(giant).GetCharacter(), {100, 100, 900});
        for (bool isUser : {true, false}) {
            auto& unit = Place(isUser, isUser ? guard : enemyId);
            const Strength strength = isUser ? own : Strength{100, 100, 100};
            Set(*unit.GetCharacter(), strength);
            unit._hp = strength.hp;
        }
        fight->_stone = 150;
        fight->_stoneLevel = 6;  // above the levels that auto-play also buys when it can't summon anyone
    }
    static void Set(const Character& character, Strength strength) {
        auto& stats = const_cast<Character&>(character);
        stats._dps = strength.dps, stats._autoDefence = strength.defence, stats._autoHP = strength.hp;
        stats._battleScore = 1000;
    }
    BattleSummon& Slot(int heroId) {
        return **std::ranges::find_if(fight->GetSummonList(),
                                      [&](auto slot) { return slot->GetCharacter()._designId == heroId; });
    }
    BattleAutoPlay& AutoPlay() { return *fight->Object().Get<BattleAutoPlay>(); }

    // Returns the id of the hero that auto-play summons, or 0.
    int Decide(int state) {
        const size_t before = fight->_userList.size();
        AutoPlay().ExcuteSummon(
            {._state = state, ._airMonsterRate = 0.3f, ._airAttackAvailableAllyRate = 0.8f, ._stoneUpgradeRate = 2});
        return fight->_userList.size() == before ? 0 : fight->_userList.back()->AsHero()->GetCharacter()->_designId;
    }
};

TEST_F(AutoPlayTest, TheSituationDecidesWhichHeroIsSummoned) {
    const struct {
        const char* what;
        int state;
        Strength own;
        int enemy, summoned;
    } cases[] = {
        {"losing: the weakest stat", 1, {50, 200, 120}, walker, striker},
        {"losing: even under flyers", 1, {200, 50, 120}, flyer, guard},
        {"losing: the first of equals", 1, {200, 50, 50}, walker, guard},
        {"behind: the weakest stat", 2, {200, 120, 50}, walker, giant},
        {"behind: flyers first", 2, {50, 200, 120}, flyer, giant},
        {"ahead: the thinnest lead", 3, {80, 150, 300}, walker, guard},
        {"ahead: no lead at all", 3, {100, 50, 90}, walker, striker},
        {"ahead: flyers first", 3, {80, 150, 300}, flyer, giant},
        {"far ahead: it saves", 3, {201, 300, 300}, walker, 0},
        {"attacking", 4, {900, 50, 50}, walker, striker},
        {"attacking: flyers first", 4, {900, 50, 50}, flyer, giant},
        {"an unknown state", 5, {50, 50, 50}, walker, 0},
    };
    for (auto& each : cases) {
        Prepare(each.own, each.enemy);
        EXPECT_EQ(Decide(each.state), each.summoned) << each.what;
    }
}

TEST_F(AutoPlayTest, FarAheadItUpgradesTheStoneThenSummons) {
    Prepare({300, 300, 300});
    Decide(3);
    EXPECT_EQ(fight->_stoneLevel, 7);

    fight->_stoneLevel = fight->_designStone->GetMaxLevel()->_level;
    fight->UpdateStoneInfo();
    fight->_stone = 150;
    EXPECT_EQ(Decide(3), striker);
}

TEST_F(AutoPlayTest, ItSavesForTheBestHeroIfTheCooldownEndsInTime) {
    Edit<DesignCharacter>(guard)._summonPrice = 50;
    for (auto [coolTime, summoned] : {std::pair{5.0f, 0}, {5.1f, guard}}) {
        Prepare({100, 100, 100});
        fight->_stone = 60, fight->_stoneGetValue = 8;
        Slot(striker).SetCoolTime(coolTime);
        EXPECT_EQ(Decide(4), summoned) << coolTime;
    }
}

TEST_F(AutoPlayTest, AnEarlyStoneLevelIsBoughtWhenNobodyCanBeSummoned) {
    Prepare({100, 100, 100});
    fight->_stoneLevel = 1, fight->_stone = 99, fight->_needUpgradeStoneValue = 80;
    Decide(4);
    EXPECT_EQ(fight->_stoneLevel, 2);
}

TEST_F(AutoPlayTest, EachTowerSkillWaitsForItsOwnCondition) {
    using enum DesignTowerSkillData::SkillType;
    constexpr float atTheDoor = 585;  // where a walker stops to strike the tower
    const struct {
        DesignTowerSkillData::SkillType type;
        int64_t ownScore;
        float enemyX;
        bool isFired;
    } cases[] = {{Explosion, 1100, 500, false},    {Explosion, 1099, 500, true}, {Tornado, 1, 800, false},
                 {Tornado, 9000, atTheDoor, true}, {Money, 9000, 1100, true},    {Arrow, 500, 500, false},
                 {Arrow, 499, 500, true}};
    for (auto& each : cases) {
        SetTower(10, static_cast<int>(each.type));
        BeginEmpty();
        ASSERT_TRUE(RunUntil([&] { return fight->_userTower->PossibleUseSkill(); }));
        Place(true, guard).GetCharacter()->_battleScore = each.ownScore;
        auto& enemy = Place(false, walker);
        enemy.GetCharacter()->_battleScore = 1000;
        enemy.Object().SetPosition({each.enemyX, -90});
        Frame();
        AutoPlay().ExcuteTowerSkill({._autoSkillUseRateCondition = 0.5f, ._autoTopSkillTimeCondition = 9});
        EXPECT_EQ(!fight->_userTower->PossibleUseSkill(), each.isFired) << int(each.type) << " " << each.ownScore;
    }
}

TEST_F(AutoPlayTest, ItSummonsWithoutATowerSkillEvenWhenFarAhead) {
    Prepare({100, 100, 100});
    fight->_userList.back()->AsHero()->GetCharacter()->_battleScore = 50'000;
    fight->SetAutoPlay(true);
    Frame(11);
    EXPECT_EQ(fight->_userList.size(), 2u);
    Frame(2);
    EXPECT_EQ(fight->_userList.size(), 3u);
}

}  // namespace
