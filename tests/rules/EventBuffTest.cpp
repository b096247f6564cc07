#include "base/time/Clock.h"
#include "protocol/owned/Character.h"
#include "protocol/wire/Json.h"
#include "rules/EventBuffManager.h"
#include "support/FakePlayerFacts.h"
#include "support/TablesFixture.h"
#include "tables/stages/DesignRelicItem.h"
#include "tables/stages/DesignStage.h"

namespace {

using Type = EventBuff::type;
using Condition = EventBuff::condition;

class EventBuffTest : public TablesFixture {
protected:
    EventBuffTest() {
        SetNow({2024, 5, 15, 12});  // a Wednesday
        Load({{"character",
               "<c id='101' fame='3' attribute='1' nation='7' type='2' attackType='4' summonPrice='20' "
               "summonCooltime='9'/><c id='102'/>"},
              {"upgrade", "<u id='5' type='2'/>"},
              {"item", "<i id='1' type='1'/><i id='2' type='1'/>"},
              {"relicItem", "<r id='1' grade='1,2,3' seed='1000,100,5'/>"},
              {"world", "<w id='3'/>"},
              {"stage", "<s id='31' world='3' stage='1' victoryType='4' attribute='6' useStoneId='8'/>"}});
    }
    ~EventBuffTest() override {
        EventBuffManager::Instance() = {};
        Clock::Release();
    }

    // `now` is on the game clock, which is nine hours ahead of UTC.
    static void SetNow(DateTime now) { Clock::Hold(now.AddHours(-9)); }

    static EventBuff Buff(Type type, double value, std::vector<EventBuff::conditionData> conditions = {}) {
        return {._type = type, ._valueList = {Decimal(value)}, ._conditionList = std::move(conditions)};
    }
    static Shared<EventBuffGroup> Group(std::vector<EventBuff> buffs, std::vector<int> characters = {}) {
        auto group = MakeShared<EventBuffGroup>();
        group->_characterConditionList = std::move(characters);
        group->_clientBuffList = std::move(buffs);
        group->_startTime = {2024, 5, 15};
        group->_endTime = {2024, 5, 22, 12};
        group->_dayOfWeek = 7;
        return group;
    }
    static Shared<Character> Fighter(int designId, int level = 1) {
        auto character = MakeShared<Character>();
        character->_designId = designId;
        character->_level = level;
        return character;
    }

    FakePlayerFacts player;
};

TEST_F(EventBuffTest, EachConditionChecksItsValue) {
    player.teamLevel = 30;
    const EventBuffUserValue all{._characterId = 101,
                                 ._characterLevel = 15,
                                 ._towerLevel = 4,
                                 ._skillLevel = 2,
                                 ._skillId = 9,
                                 ._upgradeLevel = 6,
                                 ._upgradeId = 5,
                                 ._itemId = 1,
                                 ._worldId = 3,
                                 ._stageId = 31,
                                 ._relicGrade = 2};
    struct Case {
        Condition type;
        std::vector<int> met, notMet;
    } cases[] = {
        {Condition::condition_teamLevel, {30, 40}, {31, 40}},
        {Condition::condition_characterId, {7, 101}, {102}},
        {Condition::condition_characterFame, {3}, {2}},
        {Condition::condition_characterAttribute, {1}, {2}},
        {Condition::condition_characterType, {2}, {1}},
        {Condition::condition_characterNation, {7}, {1}},
        {Condition::condition_characterAttackType, {4}, {1}},
        {Condition::condition_characterSummonCoolTime, {9, 10}, {10, 11}},
        {Condition::condition_characterSummonPrice, {10, 20}, {10, 19}},
        {Condition::condition_characterLevel, {15, 15}, {15}},
        {Condition::condition_towerLevel, {1, 4}, {1, 2, 4}},
        {Condition::condition_skillLevel, {2, 3}, {3, 4}},
        {Condition::condition_skillId, {9}, {2}},
        {Condition::condition_upgradeLevel, {6, 9}, {1, 5}},
        {Condition::condition_upgradeId, {5}, {6}},
        {Condition::condition_upgradeType, {2}, {5}},
        {Condition::condition_itemId, {2, 1}, {2}},
        {Condition::condition_worldId, {3}, {31}},
        {Condition::condition_stageId, {31}, {1}},
        {Condition::condition_stageVictoryType, {4}, {1}},
        {Condition::condition_stageAttribute, {6}, {1}},
        {Condition::condition_stageUseStoneId, {8}, {1}},
        {Condition::condition_reilicGrade, {2, 3}, {1, 3}},
    };
    for (auto& [type, met, notMet] : cases) {
        const int number = static_cast<int>(type);
        EXPECT_TRUE((EventBuff::conditionData{true, type, met}.Check(all))) << number;
        EXPECT_FALSE((EventBuff::conditionData{true, type, notMet}.Check(all))) << number;
        EXPECT_FALSE((EventBuff::conditionData{false, type, met}.Check(all))) << number;
        EXPECT_TRUE((EventBuff::conditionData{true, type, {}}.Check(all))) << number;
    }
    EXPECT_TRUE((EventBuff::conditionData{true, static_cast<Condition>(20), {1}}.Check(all))) << "an unknown condition";
    EXPECT_FALSE((EventBuff::conditionData{false, Condition::condition_characterFame, {9}}.Check({})))
        << "there is no character whose fame could be compared";

    const auto buff = Buff(Type::battle_stat_hp_up, 1,
                           {{true, Condition::condition_skillId, {9}}, {true, Condition::condition_worldId, {4}}});
    EXPECT_FALSE(buff.CheckCondition(all));
    EXPECT_TRUE(buff.CheckCondition({._isCondition = false}));
}

TEST_F(EventBuffTest, GroupsAreActiveOnlyDuringTheirTime) {
    auto early = Group({Buff(Type::exp_reward_up, 1)}), late = Group({Buff(Type::random_reward_up, 1)});
    late->_groupId = 2;
    late->_orderNumber = 5;
    late->_dayOfWeek = 3;
    late->_isInvisible = true;
    auto& manager = EventBuffManager::Instance();
    manager.SetBuffList({early, nullptr, late});

    using Groups = EventBuffManager::Groups;
    EXPECT_EQ(manager.GetClientBuffGroupList(), (Groups{late, early}));
    EXPECT_EQ(manager.GetClientBuffGroupList({}, true), Groups{early});
    EXPECT_EQ(manager.GetClientBuffGroupList({Type::random_reward_up, Type::item_sell_price_up}), Groups{late});
    SetNow({2024, 5, 16});
    EXPECT_EQ(manager.GetClientBuffGroupList(), Groups{early}) << "not a Wednesday";
    SetNow({2024, 5, 22, 12});
    EXPECT_EQ(manager.GetClientBuffGroupList().size(), 2) << "the last moment";
    SetNow(DateTime(2024, 5, 22, 12) + TimeSpan(1));
    EXPECT_TRUE(manager.GetClientBuffGroupList().empty());

    EXPECT_TRUE(manager.CheckLastGettingTime(60));
    Clock::Advance(TimeSpan::FromSeconds(60));
    EXPECT_FALSE(manager.CheckLastGettingTime(60));
}

TEST_F(EventBuffTest, ValuesAddUp) {
    const EventBuffManager::Groups groups = {
        Group({Buff(Type::tower_levelUp_price_down, 0.1), Buff(Type::tower_levelUp_price_down, 0.05),
               Buff(Type::tower_levelUp_price_down, -0.3), Buff(Type::item_sell_price_up, 3)}),
        Group({Buff(Type::upgrade_levelUp_price_down, 2)})};
    EXPECT_EQ(EventBuffManager::GetValue(groups, 1000, Type::tower_levelUp_price_down, {}), 150);
    EXPECT_EQ(EventBuffManager::GetValue(groups, 6, Type::tower_levelUp_price_down, {}), 0);
    EXPECT_EQ(EventBuffManager::GetValue(groups, -1000, Type::tower_levelUp_price_down, {}), 0);
    EXPECT_EQ(EventBuffManager::GetPrice(groups, 1000, Type::tower_levelUp_price_down, {}), 850);
    EXPECT_EQ(EventBuffManager::GetPrice(groups, 1000, Type::upgrade_levelUp_price_down, {}), 1);
    EXPECT_EQ(EventBuffManager::GetPrice({}, 1000, Type::upgrade_levelUp_price_down, {}), 1000);
    SetNow({2024, 5, 23});
    EXPECT_EQ(EventBuffManager::GetPrice(groups, 1000, Type::tower_levelUp_price_down, {}), 1000) << "they are over";
    EXPECT_FALSE(EventBuffManager::IsBuff(groups, Type::tower_levelUp_price_down, {}));
    SetNow({2024, 5, 15, 12});

    EventBuffManager::Instance().SetBuffList(
        {Group({Buff(Type::battle_stat_hp_up, 0.0001)}, {101}), Group({Buff(Type::battle_stat_attack_up, 0.00003)})});
    EXPECT_TRUE(EventBuffManager::IsCharacterBuff(Type::battle_stat_hp_up, 101, 1));
    EXPECT_FALSE(EventBuffManager::IsCharacterBuff(Type::battle_stat_hp_up, 102, 1));
    EXPECT_FALSE(EventBuffManager::IsCharacterBuff(Type::battle_stat_attack_up, 101, 1)) << "too little to count";
}

TEST_F(EventBuffTest, AGroupCountsForEachOfItsCharactersInTheParty) {
    const auto stage = TableManager::Get<DesignStage>().GetData(31);
    const EventBuffManager::Groups groups = {Group(
        {Buff(Type::battle_stone_amount_up, 0.2, {{true, Condition::condition_characterLevel, {1, 10}}})}, {101, 102})};
    struct Case {
        EventBuffManager::Party party;
        int stones;
    } cases[] = {{{Fighter(101), Fighter(102)}, 40},
                 {{Fighter(103), Fighter(102)}, 20},
                 {{Fighter(101, 11), Fighter(102)}, 20},
                 {{Fighter(103)}, 0},
                 {{}, 0}};
    for (auto& [party, stones] : cases)
        EXPECT_EQ(EventBuffManager::GetBattleBuff_StoneAmountUp(groups, Decimal(100), stage, party), stones);
    EXPECT_EQ(EventBuffManager::GetValue(groups, 100, Type::battle_stone_amount_up,
                                         {._characterId = 102, ._characterLevel = 5}),
              20);
}

TEST_F(EventBuffTest, BattleRewardsRiseByTheirBuffs) {
    const auto stage = TableManager::Get<DesignStage>().GetData(31);
    const auto relicItem = TableManager::Get<DesignRelicItem>().GetData(1);
    const EventBuffManager::Groups groups = {
        Group({Buff(Type::random_reward_up, 0.1, {{true, Condition::condition_itemId, {1}}}),
               Buff(Type::specific_reward_up, 1, {{true, Condition::condition_stageId, {30}}}),
               Buff(Type::relic_reward_ratio_up, 0.5, {{true, Condition::condition_reilicGrade, {1, 3}}})})};

    const auto rewards = EventBuffManager::GetBattleBuff_RewardUp(groups, Type::random_reward_up,
                                                                  {{2, 500}, {1, 100}, {1, 9}}, stage, {});
    ASSERT_EQ(rewards.size(), 1);
    EXPECT_EQ(rewards[0]._itemId, 1);
    EXPECT_EQ(rewards[0]._count, 10);
    EXPECT_FALSE(EventBuffManager::IsBattleBuff_RewardUp(groups, Type::specific_reward_up, stage, {}));
    EXPECT_EQ(EventBuffManager::GetBattleBuff_RelicRatioUp(groups, relicItem, stage, {}), (std::vector{500, 0, 2}));
}

TEST_F(EventBuffTest, ReadsRecordsByTheirWireNames) {
    const auto group = Json::Read<EventBuffGroup>(R"({
        "_groupId":7,"_dayOfWeek":3,"_buffList":{"exp_reward_up":[]},"_endTime":"2024-05-22T12:00:00",
        "_clientBuffList":[{"_type":106,"_valueList":[0.25],
                            "_conditionList":[null,{"_conditionType":71,"_conditionValueList":[3]}]}]})");
    const auto& buff = group._clientBuffList.at(0);
    EXPECT_EQ(buff._type, Type::battle_stone_amount_up);
    EXPECT_EQ(buff.GetValue(), Decimal(0.25));
    EXPECT_TRUE(buff._conditionList.at(1)._existsCondition);
    EXPECT_FALSE(buff.CheckCondition({._worldId = 4}));

    auto more = buff;
    more._valueList.push_back(Decimal(1));
    EXPECT_TRUE(buff.Equals(more));
    EXPECT_FALSE(more.Equals(buff));
}

}  // namespace
