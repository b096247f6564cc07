#include "support/PlayerFixture.h"

namespace {

// Item 31 grows by one every 300 seconds, 32 every full hour, 33 by 5 at midnight, and 34 not at all.
constexpr const char* itemRows = R"(
    <i id="1" type="1"/><i id="2" type="1"/><i id="3" type="1"/><i id="12" type="1"/><i id="13" type="1"/>
    <i id="31" type="1" apType="1" apValue="300" apAutomaticStackMax="10"/>
    <i id="32" type="1" apType="2" apAutomaticStackMax="10"/>
    <i id="33" type="1" apType="3" apChargeValue="5" apAutomaticStackMax="10"/>
    <i id="34" type="1"/>
    <i id="500" type="2"/>
    <i id="501" type="2" useFunctionType="1" useFunctionValue="5" useFunctionCondition="10"/>
    <i id="502" type="2" useFunctionType="1" useFunctionValue="6" useFunctionCondition="10"/>)";

// Raises the maximum of one currency.
constexpr const char* functions = R"(<f id="7" functionType="1" functionTargetType="1" formatType="0"/>)";

class InventoryTest : public PlayerFixture {
protected:
    InventoryTest() { Load({{"item", itemRows}, {"contentsFunction", functions}}); }

    Inventory& inventory = player._inventory;
};

TEST_F(InventoryTest, ACurrencyIsRecognisedEvenWhenItArrivesAsAnItem) {
    inventory.Add(ItemReward{1, 250}.GetItem());
    EXPECT_EQ(inventory.GetCount(1), 250);
    EXPECT_FALSE(inventory._item.Get(1));
}

TEST_F(InventoryTest, ReceivingMoreOfANewItemKeepsItNew) {
    inventory._item.SetLoaded();
    auto first = Owned(500, 2), more = Owned(500, 3);
    first->_isNew = true;
    inventory.Add(first);
    inventory.Add(more);
    EXPECT_TRUE(inventory._item.CheckNew());
    inventory._item.ClearNew();
    inventory.Add(Owned(500, 4));
    EXPECT_FALSE(inventory._item.CheckNew());
}

TEST_F(InventoryTest, CurrenciesRechargeByTheirRules) {
    const DateTime noon(2024, 5, 10, 12);
    struct Case {
        const char* what;
        int itemId;
        int64_t count;
        DateTime charged, now;
        int64_t ap;
        DateTime apTime;
        int rest;  // seconds until the next charge
    };
    const Case cases[] = {
        {"seconds", 31, 3, noon, noon.AddSeconds(1000), 6, noon.AddSeconds(900), 200},
        {"seconds over midnight", 31, 3, noon.AddHours(11.9), noon.AddHours(12.1), 5, noon.AddHours(12).AddSeconds(240),
         180},
        {"seconds up to the maximum", 31, 9, noon, noon.AddSeconds(1000), 10, noon.AddSeconds(900), 200},
        {"seconds above the maximum", 31, 50, noon, noon.AddSeconds(1000), 50, noon.AddSeconds(900), 200},
        {"seconds, clock set back", 31, 3, noon, noon.AddSeconds(-1000), 3, noon, 1300},
        {"seconds, never charged", 31, 3, DateTime::MinValue, noon, 10, noon, 300},
        {"hours", 32, 3, noon, noon.AddMinutes(150), 5, noon.AddHours(2), 1800},
        {"hours from within one", 32, 3, noon.AddMinutes(30), noon.AddMinutes(70), 3, noon.AddMinutes(30), 1200},
        {"hours over midnight", 32, 3, noon.AddHours(11), noon.AddHours(13), 5, noon.AddHours(13), 3600},
        {"hours, clock set back", 32, 3, noon, noon.AddHours(-2), 3, noon, 10800},
        {"hours at the maximum", 32, 10, noon, noon.AddHours(1), 10, noon.AddHours(1), 3600},
        {"day, the same one", 33, 3, noon, noon.AddHours(11), 3, noon, 3600},
        {"day, one second past midnight", 33, 3, noon, noon.AddHours(12).AddSeconds(1), 8, noon.AddHours(12), 86399},
        {"day, three days away", 33, 3, noon, noon.AddDays(3), 8, noon.AddDays(3).AddHours(-12), 43200},
        {"day, up to the maximum", 33, 8, noon, noon.AddDays(1), 10, noon.AddHours(12), 43200},
    };
    for (auto& test : cases) {
        auto money = Owned<ItemMoney>(test.itemId, test.count);
        money->SetTime(test.charged);
        inventory.Add(std::vector{money});
        SetNow(test.now);
        const ApState state = inventory.GetAp(test.itemId);
        EXPECT_EQ(state.ap, test.ap) << test.what;
        EXPECT_EQ(inventory.GetCount(test.itemId), test.ap) << test.what;
        EXPECT_EQ(state.apTime.ToString(), test.apTime.ToString()) << test.what;
        EXPECT_EQ(state.apTimeSpan.TotalSeconds(), test.rest) << test.what;
        EXPECT_EQ(money->_count, test.count) << "only the server changes it";
    }
}

TEST_F(InventoryTest, CountsFollowWhatThePlayerOwns) {
    EXPECT_EQ(inventory.GetCount(500), -1) << "the items have not arrived";
    EXPECT_EQ(inventory.GetCount(31), 10) << "never received: full";
    player._accountFunctions.Set(AccountFunctions::Upgrade, {{7, 31, 5, 0}, {7, 32, 3, 0}});
    EXPECT_EQ(inventory.GetCount(31), 15) << "an upgrade adds to the maximum";
    EXPECT_EQ(Inventory::ApMax(34), 0);
    EXPECT_EQ(inventory.GetCount(34), 0);
    EXPECT_EQ(inventory.GetCount(999), 0) << "no such item";
    inventory.Add(Owned(500, 5));
    inventory._item.SetLoaded();
    EXPECT_EQ(inventory.GetCount(500), 0) << "it arrived before the list was loaded";

    inventory.Add(std::vector{Owned(500, 5)});
    inventory.Add(
        std::vector{Owned<ItemMoney>(12, 5), Owned<ItemMoney>(2, 3), Owned<ItemMoney>(13, 1), Owned<ItemMoney>(34, 7)});
    for (auto [itemId, count] : {std::pair{500, 5}, {2, 8}, {12, 8}, {3, 1}, {13, 1}, {1, 0}, {34, 7}})
        EXPECT_EQ(inventory.GetCount(itemId), count) << itemId;

    inventory.Add(std::vector{Owned(500, 0)});
    inventory.Add(std::vector{Owned<ItemMoney>(34, 0)});
    EXPECT_FALSE(inventory._item.Get(500)) << "used up";
    EXPECT_TRUE(inventory._itemMoney.Get(34));
    inventory.Init();
    EXPECT_EQ(inventory.GetCount(500), -1);
}

TEST_F(InventoryTest, MissionsCountInventoryChanges) {
    Load({{"item", itemRows},
          {"mission", R"(<m id="1" endDate="2024-05-11 00:00"/><m id="2" endDate="2024-05-10 12:00"/>)"},
          {"missionList", R"(<m id="11" missionId="1" criteriaType="102" criteriaCondition="500"/>
                             <m id="12" missionId="1" criteriaType="25" criteriaCondition="501"/>
                             <m id="21" missionId="2" criteriaType="102" criteriaCondition="502"/>)"}});
    inventory.LoadItemMissionList();
    auto change = [&](auto object) {
        progress.lines.clear();
        inventory.Add(std::vector{object});
        return fmt::format("{}", fmt::join(progress.lines, "; "));
    };
    EXPECT_EQ(change(Owned<ItemMoney>(31, 7, 10)), "24 +3");
    EXPECT_EQ(change(Owned<ItemMoney>(31, 10, 7)), "27 +3");
    EXPECT_EQ(change(Owned<ItemMoney>(1, 10, 30)), "25 +20");
    EXPECT_EQ(change(Owned<ItemMoney>(1, 30, 10)), "3 +20");
    EXPECT_EQ(change(Owned<ItemMoney>(2, 0, 1)), "26 +1");
    EXPECT_EQ(change(Owned<ItemMoney>(12, 1, 0)), "29 +1");
    EXPECT_EQ(change(Owned<ItemMoney>(3, 0, 1)), "98 +1");
    EXPECT_EQ(change(Owned<ItemMoney>(13, 1, 0)), "99 +1");
    EXPECT_EQ(change(Owned<ItemMoney>(13, 1, 1)), "");
    EXPECT_EQ(change(Owned<ItemMoney>(34, 0, 5)), "") << "no mission counts it";
    EXPECT_EQ(change(Owned(500, 2, 5)), "102 +3 (500, 0)");
    EXPECT_EQ(change(Owned(500, 5, 2)), "");
    EXPECT_EQ(change(Owned(501, 2, 5)), "");
    EXPECT_EQ(change(Owned(502, 2, 5)), "") << "its mission is over";
}

TEST_F(InventoryTest, CharactersAreFoundByTheirKind) {
    auto hero = Owned<Character>(5, 0);
    hero->_idx = 50;
    inventory.Add(hero);
    EXPECT_EQ(inventory._char.Count(), 0) << "it arrived before the list was loaded";
    inventory._char.SetLoaded();
    auto banned = Owned<Character>(6, 0);
    banned->_level = -1;
    inventory.Add({hero, nullptr, banned});
    EXPECT_EQ(inventory._char.Count(), 1);
    EXPECT_EQ(inventory._char.FindCharacter(5), hero);

    Load({{"character", R"(<c id="5" attribute="1" nation="2" fame="3"/><c id="6" attribute="1"/>)"},
          {"item", itemRows}});
    AddCharacter(9);
    EXPECT_EQ(inventory._char.GetCount(CharInven::Attribute, 1), 1);
    EXPECT_EQ(inventory._char.GetCount(CharInven::Nation, 2), 1);
    EXPECT_EQ(inventory._char.GetCount(CharInven::Fame, 2), 0);

    inventory._item.SetLoaded();
    inventory.Add(std::vector{Owned(501, 10), Owned(502, 9)});
    EXPECT_EQ(inventory._item.IsNewSummonItemId(), 0) << "5 is there, 6 needs one more";
    EXPECT_TRUE(inventory._item.IsNewSummon(501));
    EXPECT_FALSE(inventory._item.IsNewSummon(502));
    inventory.Add(Owned(502, 10));
    EXPECT_EQ(inventory._item.IsNewSummonItemId(), 502);
    EXPECT_EQ(inventory._item.GetItemList(DesignItemData::UseFunctionType::Character_Summon).size(), 2);

    auto newer = Owned<Character>(5, 0);
    newer->_idx = 50;
    newer->_isNew = true;
    inventory.Add(newer);
    EXPECT_EQ(inventory._char.Get(50), newer);
    EXPECT_TRUE(inventory._char.CheckNew());
    inventory._char.ClearNew();
    EXPECT_FALSE(newer->_isNew);
    inventory._char.Remove(50);
    EXPECT_FALSE(inventory._char.Get(50));
    EXPECT_FALSE(inventory._char.FindCharacter(5));
}

}  // namespace
