#include "support/LogLines.h"
#include "support/TablesFixture.h"
#include "tables/shop/DesignDeleteItemSchedule.h"
#include "tables/shop/DesignItem.h"

namespace {

using ItemTablesTest = TablesFixture;

TEST_F(ItemTablesTest, KindsOfItems) {
    Load({{"item",
           "<a id='1' type='1' moneyType='1'/>"
           "<a id='31' type='1' apType='1'/>"
           "<a id='40' type='2' apType='1' useFunctionType='11'/>"
           "<a id='41' type='2' moneyType='3' useFunctionType='17'/>"
           "<a id='41' type='2' moneyType='3' useFunctionType='11'/>"}});
    auto& items = TableManager::Get<DesignItem>();
    using Currency = DesignItemData::CurrencyType;
    for (auto [id, type] : {std::pair(1, Currency::Currency), {31, Currency::Ticket}, {40, Currency::None}})
        EXPECT_EQ(items.GetData(id)->_currencyType(), type) << id;
    EXPECT_EQ(items.GetEventMoneyIds(), std::vector{41});
    EXPECT_EQ(items.FindInGameUseItem(DesignItemData::UseFunctionType::BattlePlay_Speed)->_id, 40);
    EXPECT_EQ(items._dicDataInGameUse.size(), 2u);

    LogLines log;
    EXPECT_EQ(items.GetMoneyType(9), DesignItemData::MoneyType::None);
    EXPECT_EQ(log.Count("No Data - DesignItem.GetData - 9"), 1);

    EXPECT_EQ(LoadError({{"item", "<a id='1' useFunctionType='11'/><a id='2' useFunctionType='11'/>"}}),
              "DesignItem: row 2: the key 11 is used twice");
}

TEST_F(ItemTablesTest, EventItemsAreRemovedOnTheirDates) {
    Load({{"item",
           "<a id='150' type='2'/><a id='201' type='2'/><a id='300' type='1'/><a id='700' type='2'/>"
           "<a id='701' type='2'/>"},
          {"deleteItemSchedule",
           "<a id='1' date='2024-05-01 00:00' deleteItem='201'/>"
           "<a id='2' date='2024-05-20 00:00' deleteItem='700,150,300,201,701,499'/>"
           "<a id='3' date='2024-05-10 00:00' deleteItem='201,700'/>"
           "<a id='4' date='0' deleteItem='201,800'/>"}});
    LogLines log;
    auto& schedule = TableManager::Get<DesignDeleteItemSchedule>();
    DateTime lastCheck(2024, 5, 1), now(2024, 5, 20);
    EXPECT_EQ(schedule.GetDeleteItems(now, lastCheck), (std::vector{700, 201}));
    EXPECT_TRUE(schedule.GetDeleteItems(now, now).empty());

    EXPECT_EQ(schedule.GetRemainTime(201, DateTime(2024, 5, 12), lastCheck), TimeSpan::FromDays(-2));
    EXPECT_EQ(schedule.GetRemainTime(701, DateTime(2024, 5, 12), lastCheck), TimeSpan::FromDays(8));
    EXPECT_EQ(schedule.GetRemainTime(800, now, lastCheck), std::nullopt);
}

}  // namespace
