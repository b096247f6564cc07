#include "support/TablesFixture.h"
#include "tables/missions/DesignEventBuff.h"
#include "tables/missions/DesignGoldEvent.h"
#include "tables/missions/DesignRetentionPush.h"
#include "tables/shop/DesignGachaAdditionalRewardGroup.h"

namespace {

using EventTablesTest = TablesFixture;

TEST_F(EventTablesTest, GoldEvents) {
    Load({{"goldEvent",
           "<a id='4' startDate='2024-05-01 00:00' endDate='2024-05-02 00:00' needItemType='2,2' needItemValue='5,6' "
           "bonusValue='100,200' bonusSeed='0,5,1000'/><a id='4'/><a id='5'/>"}});
    auto& events = TableManager::Get<DesignGoldEvent>();
    auto event = events.GetData(4);
    EXPECT_TRUE(event->IsActive({2024, 5, 2}));
    EXPECT_FALSE(event->IsActive({2024, 5, 2, 0, 1}));
    EXPECT_EQ(event->GetMaxDailyRewardCount(), 2);
    for (int i = 0; i < 20; ++i) EXPECT_EQ(event->GetBonusValue(), 200);
    EXPECT_EQ(events.GetData(5)->GetMaxDailyRewardCount(), 0);
    EXPECT_EQ(events.GetActiveDataList().size(), 1u);
}

TEST_F(EventTablesTest, RemindersNeedALanguageAndCompleteRewards) {
    Load({{"retentionPush",
           "<a id='1' targetLanguage='1'/><a id='2' targetLanguage='1' rewardType='1,2' rewardValue='1'/><a id='3'/>"},
          {"eventBuff", "<a idx='5000000000' groupId='2' conditionType15='7' strConditionValueList15='1,2'/>"},
          {"eventBuffGroup", "<a groupId='2' isActive='2' dayOfWeek='259'/>"}});
    EXPECT_EQ(TableManager::Get<DesignRetentionPush>()._data.size(), 1u);
    auto buffs = TableManager::Get<DesignEventBuff>().GetDataList(2);
    ASSERT_EQ(buffs.size(), 1u);
    EXPECT_EQ(buffs[0]->_conditions[14].values, "1,2");
    auto group = TableManager::Get<DesignEventBuffGroup>().GetData(2);
    EXPECT_FALSE(group->_isActive);
    EXPECT_EQ(group->_dayOfWeek, 3);
}

TEST_F(EventTablesTest, BonusRewardsForPulls) {
    Load({{"gachaAdditionalRewardGroup",
           "<a id='7' additionalRewardCondition='30,0,10' additionalRewardItemId='101,102,103' "
           "additionalRewardItemCount='1,1,2'/>"}});
    auto& rewards = TableManager::Get<DesignGachaAdditionalRewardGroup>().GetData(7)->_additionalReward;
    ASSERT_EQ(rewards.size(), 2u);
    EXPECT_EQ(rewards.begin()->first, 10);
    EXPECT_EQ(rewards.at(30)._itemId, 101);

    std::tuple<const char*, const char*, const char*, const char*> cases[] = {
        {"", "", "", "1 > additionalRewardCondition.Count - 8"},
        {"10,30", "101", "1,1",
         "additionalRewardCondition.Count != additionalRewardItemId.Count || additionalRewardCondition.Count != "
         "additionalRewardItemCount.Count - 8,2,1,2"},
        {"0", "101", "1", "1 > _additionalReward.Count"},
        {"20,20", "101,102", "1,1", "the key 20 is used twice"},
    };
    for (auto& [pulls, items, counts, message] : cases)
        EXPECT_EQ(LoadError({{"gachaAdditionalRewardGroup",
                              fmt::format("<a id='8' additionalRewardCondition='{}' additionalRewardItemId='{}' "
                                          "additionalRewardItemCount='{}'/>",
                                          pulls, items, counts)}}),
                  fmt::format("DesignGachaAdditionalRewardGroup: row 8: {}", message));
    const char* row =
        "<a id='8' additionalRewardCondition='1' additionalRewardItemId='1' additionalRewardItemCount='1'/>";
    EXPECT_NE(LoadError({{"gachaAdditionalRewardGroup", std::string(row) + row}}), "");
}

}  // namespace
