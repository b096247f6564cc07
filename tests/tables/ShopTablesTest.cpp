#include "base/time/Clock.h"
#include "support/FakePlayerFacts.h"
#include "support/LogLines.h"
#include "support/TablesFixture.h"
#include "tables/shop/DesignInstantShopCategory.h"
#include "tables/shop/DesignShop.h"
#include "tables/shop/DesignShopCategory.h"
#include "tables/shop/DesignShopEventPopup.h"
#include "tables/shop/DesignShopPopupButton.h"

namespace {

class ShopTablesTest : public TablesFixture {
protected:
    ShopTablesTest() { Clock::Hold(now.AddHours(-9)); }
    ~ShopTablesTest() override { Clock::Release(); }

    // Loads all tables that products depend on. Those that aren't given are empty.
    void LoadShop(std::vector<TableFile> tables) {
        for (const char* name : {"shop", "shopCategory", "shopPopupCategory", "shopPopupButton", "skin", "item"})
            if (std::ranges::none_of(tables, [&](auto& table) { return table.name == name; }))
                tables.push_back({name, ""});
        Load(std::move(tables));
    }

    static Row<DesignShopData> Shop(int id) { return TableManager::Get<DesignShop>().GetData(id); }
    static Row<DesignShopCategoryData> Category(int id) { return TableManager::Get<DesignShopCategory>().GetData(id); }

    FakePlayerFacts player;
    const DateTime now = {2024, 5, 14, 9};
};

TEST_F(ShopTablesTest, Products) {
    LogLines log;
    LoadShop({{"shop",
               "<a id='1' limitedType='0' sellType='31' noAds='2' stepHidden='2' functionType='2' functionValue='9'/>"
               "<a id='2' limitedType='2' sellType='-1' noAds='1' stepGroup='5' step='3'/>"
               "<a id='3' stepGroup='5' step='3' androidProductId='12' iosProductId='13'/>"
               "<a id='4' stepGroup='5' step='1'/>"
               "<a id='5' stepGroup='6'/>"
               "<a id='1' functionType='2' functionValue='9' price='7'/>"},
              {"shopIAP",
               "<a id='12' marketType='1' productValue='lamp'/><a id='13' marketType='2' productValue='lamp'/>"}});
    auto& shops = TableManager::Get<DesignShop>();
    EXPECT_EQ(shops.GetDataForSpecialMission(9)->_price, 7) << "the last row";
    EXPECT_EQ(shops._noAdsShop->_id, 2);
    EXPECT_EQ(shops.FindProduct("0")->_id, 1);
    EXPECT_EQ(shops.FindProduct("12")->_id, 3);
    ASSERT_EQ(shops._dicStepUpData[5].size(), 2u);
    EXPECT_EQ(shops._dicStepUpData[5].begin()->second->_id, 4);
    EXPECT_EQ(shops._dicStepUpData[5][3]->_id, 3);
    EXPECT_TRUE(shops._dicStepUpData.contains(6));
    EXPECT_EQ(log.Count("Invalid StepUp ShopData(Id:5, limitedType:None, stepGroup:6, step:0)"), 1);

    EXPECT_FALSE(Shop(1)->IsLimit());
    EXPECT_TRUE(Shop(2)->IsLimit());
    EXPECT_TRUE(Shop(1)->_stepHidden);
    EXPECT_EQ(Shop(1)->GetBuyType(), DesignShopData::BuyType::Item);
    EXPECT_EQ(Shop(2)->GetBuyType(), DesignShopData::BuyType::Ads);
    EXPECT_EQ(Shop(3)->GetIAP(ePlatform::ios_sandbox)->_id, 13);
    EXPECT_FALSE(Shop(3)->GetIAP(ePlatform::one_store));

    auto store = TableManager::Get<DesignShopIAP>().GetData(ePlatform::aos, "lamp");
    EXPECT_EQ(store->_id, 12);
    EXPECT_EQ(store->GetShop()->_id, 3);
}

TEST_F(ShopTablesTest, NamesOfProducts) {
    LoadShop(
        {{"language", "<a id='1' english='{1:N0} of {0}'/><a id='2' english='gold'/><a id='3' english='A month'/>"},
         {"item", "<a id='1' name='2'/>"},
         {"shop",
          "<a id='1' name='1' itemType='1,1' itemValue='3000000000,5'/>"
          "<a id='2' name='3' functionType='1' itemType='1' itemValue='5'/><a id='3' name='3'/>"}});
    EXPECT_EQ(Shop(1)->GetShopItemName(), "3,000,000,005 of gold");
    EXPECT_EQ(Shop(2)->GetShopItemName(), "A month");
    EXPECT_EQ(Shop(3)->GetShopItemName(), "A month") << "without goods";
}

TEST_F(ShopTablesTest, ASectionSellsSomeProductsOnlyBetweenDates) {
    LoadShop({{"shop", "<a id='11'/><a id='12'/><a id='13'/>"},
              {"shopCategory",
               "<a id='5' group='1' subGroup='2' value='11,12,13'/>"
               "<a id='0' group='1' subGroup='2' value='12,14' endDate='2024-05-14 08:59'/>"
               "<a group='1' subGroup='2' value='12,13' startDate='2024-05-14 09:01'/>"
               "<a id='6' group='1' subGroup='0'/>"}});
    auto& categories = TableManager::Get<DesignShopCategory>();
    EXPECT_EQ(Ids(categories._data), std::vector{5});
    EXPECT_EQ(Ids(Category(5)->_childDataList), (std::vector{100'000'006, 100'000'007}));
    EXPECT_EQ(Category(5)->GetShopIdList(), std::vector{11});
    EXPECT_TRUE(Shop(12)->IsSpecificSaleDate());
    EXPECT_FALSE(Shop(12)->GetActiveSpecificSaleDate());
    EXPECT_TRUE(Shop(11)->IsActive());
    EXPECT_FALSE(Shop(12)->IsActive());

    Clock::Advance(TimeSpan::FromMinutes(1));
    EXPECT_EQ(Category(5)->GetShopIdList(), (std::vector{11, 12, 13}));
    EXPECT_EQ(Shop(12)->GetActiveSpecificSaleDate()->_id, 100'000'007);
    EXPECT_TRUE(Shop(12)->IsActive());

    EXPECT_EQ(LoadError({{"shopCategory", "<a id='100000000' group='1' subGroup='1'/>"}}), "");
    EXPECT_NE(LoadError({{"shopCategory", "<a id='100000001' group='1' subGroup='1'/>"}})
                  .find("DesignShopCategory::LoadXML(), Temp._id > 100000000"),
              std::string::npos);
}

TEST_F(ShopTablesTest, TabsShowActiveSectionsAndProductsInOrder) {
    LoadShop({{"shop",
               "<a id='21' limitedType='3' limitedCount='2' itemType='7' sellType='2'/>"
               "<a id='22' itemType='8' sellType='1' detail='1' mailboxId='4' refundNotice='6'/>"
               "<a id='23' showType='1' showCondition='7'/>"},
              {"shopCategory",
               "<a id='1' group='3' subGroup='1' subOrder='2' order='5' value='21,22,23,99'/>"
               "<a id='2' group='3' subGroup='2' subOrder='1' order='5' value='22'/>"
               "<a id='3' group='4' subGroup='1' order='1' endDate='2024-05-14 08:59'/>"
               "<a id='4' group='5' subGroup='1' order='2'/>"}});
    auto& categories = TableManager::Get<DesignShopCategory>();
    EXPECT_EQ(Ids(categories.GetActiveCategoryGroup(0)), (std::vector{4, 1}));
    EXPECT_EQ(Ids(categories.GetActiveCategorySubGroup(0, 3)), (std::vector{2, 1}));
    EXPECT_EQ(categories.GetSellTypeList(0, 3), (std::vector{2, 1}));
    int refundNotice = 0;
    EXPECT_TRUE(categories.IsPopupWarningLabel(0, 3, &refundNotice));
    EXPECT_EQ(refundNotice, 6);
    EXPECT_FALSE(categories.IsPopupWarningLabel(0, 5));
    EXPECT_EQ(categories.GetActiveCategoryGroupByItemId(8)->_id, 1);

    player.purchaseCounts[21] = 2;
    player.createTime = now.AddDays(-8);
    EXPECT_EQ(Category(1)->GetShopIdList(), (std::vector{22, 99, 21}));
    player.createTime = now.AddDays(-6);
    EXPECT_EQ(Category(1)->GetShopIdList(), (std::vector{22, 23, 99, 21}));
}

TEST_F(ShopTablesTest, MenuButtonsLeadToActiveShops) {
    LoadShop({{"shop", "<a id='21' limitedType='2' limitedCount='1' itemType='7'/><a id='22' itemType='7'/>"},
              {"shopPopupCategory",
               "<a id='1' popupGroup='1' group='1' subGroup='1' value='21'/>"
               "<a id='2' popupGroup='2' group='1' subGroup='0' value='22' openWorld='4,5'/>"},
              {"shopPopupButton",
               "<a id='3' popupCategoryGroup='1' order='9'/><a id='1' popupCategoryGroup='1'/>"
               "<a id='2' popupCategoryGroup='2'/>"}});
    auto& categories = TableManager::Get<DesignShopPopupCategory>();
    auto& buttons = TableManager::Get<DesignShopPopupButton>();
    EXPECT_EQ(categories.GetActiveCategoryGroupByItemId(7)->_id, 1);
    EXPECT_EQ(buttons.GetActiveData(*categories.GetData(1))->_id, 1) << "the first in the menu, not in the file";
    EXPECT_FALSE(buttons.GetData(2)->isActive(-1));
    player.purchaseCounts[21] = 1;
    EXPECT_FALSE(categories.GetActiveCategoryGroupByItemId(7)) << "sold out, and in a world that is closed";
    player.activeWorlds = {5};
    EXPECT_EQ(categories.GetActiveCategoryGroupByItemId(7)->_id, 2);
    EXPECT_TRUE(buttons.GetData(2)->isActive(5));
    EXPECT_FALSE(buttons.GetData(2)->isActive(4));
}

TEST_F(ShopTablesTest, DailyRewardsOfPackages) {
    LoadShop({{"shopReward",
               "<a id='1' shopId='5' rewardDay='0'/><a id='2' shopId='5' rewardDay='30'/>"
               "<a id='2' shopId='5' rewardDay='30'/><a id='3' shopId='6' rewardDay='0'/>"}});
    auto& rewards = TableManager::Get<DesignShopReward>();
    EXPECT_EQ(rewards.GetMaxRewardDay(5), 30);
    EXPECT_EQ(rewards.GetMaxRewardDay(6), 0);
    EXPECT_EQ(rewards.GetShopReward(5, 30)->_id, 2);
    EXPECT_FALSE(rewards.GetShopReward(7, 1));
    EXPECT_NE(LoadError({{"shopReward", "<a id='1' shopId='5'/><a id='2' shopId='5'/>"}}), "");
}

TEST_F(ShopTablesTest, OffersAppearForTheirConditionAndValue) {
    LoadShop({{"instantShopCategory",
               "<a id='1' condition='1' conditionValue1='5'/><a id='2' condition='1'/>"
               "<a id='3' condition='3' conditionValue1='0' conditionValue2='7'/>"
               "<a id='4' condition='2' conditionValue1='15'/><a id='5' condition='3'/>"},
              {"stage", "<a id='15' world='1' stage='5'/>"},
              {"world", "<a id='7' openWorld='15'/>"}});
    auto& offers = TableManager::Get<DesignInstantShopCategory>();
    using Condition = DesignInstantShopCategoryData::eCondition;
    EXPECT_EQ(Ids(offers.CreateShop(Condition::LevelUp, {5, 9})), (std::vector{1, 2}));
    EXPECT_EQ(Ids(offers.CreateShop(Condition::LevelUp, {4})), std::vector{2});
    EXPECT_EQ(Ids(offers.CreateShop(Condition::LevelUp, {})), std::vector{2});
    EXPECT_EQ(Ids(offers.CreateShop(Condition::EnterWorld, {7})), (std::vector{3, 5}));
    EXPECT_EQ(offers.GetList(Condition::None).size(), 5u);

    for (int id : {1, 2, 3, 4, 5}) EXPECT_FALSE(offers.GetData(id)->CheckCondition()) << id;
    player.teamLevel = 5;
    player.clearStages = {{1, 5}};
    for (int id : {1, 3, 4}) EXPECT_TRUE(offers.GetData(id)->CheckCondition()) << id;
    for (int id : {2, 5}) EXPECT_FALSE(offers.GetData(id)->CheckCondition()) << id << " has no value";
    EXPECT_TRUE(offers.GetData(3)->CheckWorld(7));
    EXPECT_FALSE(offers.GetData(3)->CheckWorld(8));
}

TEST_F(ShopTablesTest, ListsOpenEventShops) {
    LoadShop({{"shopEventPopup",
               "<a id='1' order='2' startDate='2024-05-14 09:00'/><a id='2' order='1' endDate='2024-05-14 09:00'/>"
               "<a id='3' order='2' conditionType='2' conditionValue='3'/><a id='4' order='1'/>"}});
    auto& events = TableManager::Get<DesignShopEventPopup>();
    player.createTime = now.AddDays(-3.5);
    EXPECT_EQ(Ids(events.GetList(now)), (std::vector{4, 1, 3}));
    EXPECT_EQ(Ids(events.GetListForUser(now)), (std::vector{4, 1}));
    player.createTime = now.AddDays(-3);
    EXPECT_EQ(Ids(events.GetListForUser(now, {PlayerCondition::ConditionType::NewUser})), std::vector{3});
    EXPECT_TRUE(events.GetData(2)->IsOpen(now, now.AddDays(1)));
    EXPECT_NE(LoadError({{"shopEventPopup", "<a id='1'/><a id='1'/>"}}), "");
}

TEST_F(ShopTablesTest, OffersAreGroupedByTriggerAndEventPopupsIgnoreWorlds) {
    LoadShop({{"instantShopCategory", "<a id='1' condition='2'/><a id='2' condition='1'/><a id='3' condition='2'/>"},
              {"shopEventPopup", "<a id='1' conditionType='7' conditionValue='99'/>"},
              {"world", ""}});
    std::vector<int> ids;
    for (auto& row : TableManager::Get<DesignInstantShopCategory>().GetList({})) ids.push_back(row->_id);
    EXPECT_EQ(ids, (std::vector{1, 3, 2}));
    EXPECT_TRUE(TableManager::Get<DesignShopEventPopup>().GetData(1)->CheckCondition());
}

}  // namespace
