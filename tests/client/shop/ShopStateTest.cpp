#include "client/shop/InstantShopInventory.h"
#include "client/shop/ShopRequests.h"
#include "client/shop/purchase/BuyComponent.h"
#include "client/shop/windows/PopupShopDetail.h"
#include "rules/BuyCondition.h"
#include "rules/ShopStepUp.h"
#include "support/client/PhoneFixture.h"
#include "tables/shop/DesignShop.h"

namespace {

class ShopStateTest : public PhoneFixture {
protected:
    void Bought(int shopId, int count) { shop.SetShopRecord({shopId, Util::GetCurrentTime(), count, count}); }
    static std::string Offers() {
        std::string ids;
        for (auto& offer : InstantShopInventory::Instance().GetShopList())
            ids += fmt::format("{} ", offer._designShopId);
        return ids;
    }

    ShopManager& shop = ShopManager::Instance();
};

TEST_F(ShopStateTest, PurchaseCountsResetWithEachPeriod) {
    constexpr int daily = 303, weekly = 202, monthly = 122, once = 211;
    const std::tuple<int, DateTime, DateTime> lastMoments[] = {
        {daily, {2024, 6, 9}, {2024, 6, 9, 23, 59, 59}},      {weekly, {2024, 6, 3}, {2024, 6, 9, 23, 59, 59}},
        {weekly, {2021, 12, 30}, {2022, 1, 2, 23, 59, 59}},   {monthly, {2024, 1, 31}, {2024, 1, 31, 23, 59, 59}},
        {monthly, {2024, 12, 1}, {2024, 12, 31, 23, 59, 59}},
    };
    for (auto [shopId, bought, last] : lastMoments) {
        const ShopRecord record{shopId, bought, 9, 2};
        EXPECT_EQ(record.Count(last), 2) << bought.ToString();
        EXPECT_EQ(record.Count(last.AddSeconds(1)), 0) << bought.ToString();
        SetTime(bought);
        EXPECT_EQ(record.GetRemainResetTime(), last.AddSeconds(1) - bought) << bought.ToString();
    }
    EXPECT_EQ((ShopRecord{once, {2020, 1, 1}, 1, 1}).Count({2030, 1, 1}), 1);
}

TEST_F(ShopStateTest, RemovingAllAdvertisementsSellsOutTheOfferForSomeOfThem) {
    constexpr int season = 111, noAds = 112, noAdsBetweenBattles = 116;
    const auto product = TableManager::Get<DesignShop>().GetData(noAdsBetweenBattles);
    Global::Instance()._User._exp = 1'000'000;
    EXPECT_FALSE(shop.IsSoldOut(noAdsBetweenBattles));
    EXPECT_EQ(BuyCondition::Check(*product, 1), BuyCondition::Obstacle::None);
    Bought(noAds, 1);
    EXPECT_TRUE(shop.IsSoldOut(noAdsBetweenBattles));
    EXPECT_EQ(BuyCondition::Check(*product, 1), BuyCondition::Obstacle::Limit);
    EXPECT_FALSE(shop.IsSoldOut(season));
}

TEST_F(ShopStateTest, ASoldOutProductReturnsOnlyWhileItsSaleLasts) {
    constexpr int hamper = 122;  // two a month
    const std::pair<DateTime, std::string> cases[] = {
        {{2026, 4, 5}, "box \"You have bought all there is.\""},
        {{2026, 12, 5}, "box \"You have bought all there is. \n Again in 27 days\""},  // until January
    };
    for (auto& [now, expected] : cases) {
        SetTime(now);
        Bought(hamper, 2);
        BuyComponent::Buy(*TableManager::Get<DesignShop>().GetData(hamper), 1);
        EXPECT_EQ(Calls(), expected);
        PressBox();
    }
}

TEST_F(ShopStateTest, StepUpOffersFollowOneAnother) {
    Bought(211, 1);
    EXPECT_EQ(ShopStepUp::GetCurrentStepData(211)->_id, 212);
    for (int shopId : {212, 213, 214}) Bought(shopId, 1);
    EXPECT_EQ(ShopStepUp::GetCurrentStepData(211)->_id, 214);
    EXPECT_EQ(ShopStepUp::GetStepData(211, 9)->_id, 214);
    EXPECT_EQ(ShopStepUp::GetStepData(213, -1)->_id, 211);
    EXPECT_FALSE(ShopStepUp::GetCurrentStepData(303));
}

TEST_F(ShopStateTest, AMonthlyPackageRunsToItsLastSecond) {
    SetTime({2024, 5, 30, 23, 59, 59});
    shop.SetShopMonthly({111, {2024, 5, 1, 9}, {2024, 5, 31, 12}, {}, {true}});
    ASSERT_TRUE(shop.GetRunningMonthly(111));
    EXPECT_EQ(shop.GetShopMonthly(111)->GetCurrentDayCount(), 30);
    EXPECT_TRUE(shop.GetShopMonthly(111)->IsReward()) << "today isn't in the list yet, so its reward is still due";
    SetTime({2024, 5, 30, 23, 59, 58});
    EXPECT_TRUE(shop.IsNoAutoAds());
    SetTime({2024, 5, 31});
    EXPECT_FALSE(shop.GetRunningMonthly(111) || shop.IsNoAutoAds());

    shop._ackTime = {2024, 5, 31};
    EXPECT_FALSE(WWWGetShopMonthly::IsReq());
    shop._ackTime = {2024, 3, 31};
    EXPECT_TRUE(WWWGetShopMonthly::IsReq());
}

TEST_F(ShopStateTest, TheSliderStopsAtWhatThePlayerCanAffordOrMayBuy) {
    auto most = [](int shopId, int64_t coins) {
        auto money = std::dynamic_pointer_cast<ItemMoney>(ItemReward{1, coins}.GetItem());
        Global::Instance()._inventory._itemMoney.Add(1, money);
        return PopupShopDetail::GetValidMaxCount(*TableManager::Get<DesignShop>().GetData(shopId));
    };
    EXPECT_EQ(most(311, 875), 3);
    EXPECT_EQ(most(311, 10), 1);
    EXPECT_EQ(most(311, 1'000'000), 10);
    Bought(303, 8);
    EXPECT_EQ(most(303, 1'000'000), 2);
    Bought(303, INT_MIN);
    EXPECT_EQ(most(303, INT64_MAX), 10) << "a server may send any number";
}

TEST_F(ShopStateTest, OffersAreKeptForEachPlayerUntilTheyEndOrSellOut) {
    const DateTime start(2024, 5, 6, 12);
    auto& offers = InstantShopInventory::Instance();
    SetTime(start);
    offers.Init();
    offers.Add({{603, start, 90}, {9999, start, 90}});
    offers.Add({{601, start, 60}, {603, start, 5}, {301, start, 120}});
    EXPECT_EQ(Offers(), "") << "not at the very start";
    SetTime(start.AddMinutes(10));
    EXPECT_EQ(Offers(), "601 603 301 ");

    int& userId = Global::Instance()._User._id;
    ++userId;
    offers.Init();
    EXPECT_EQ(Offers(), "");
    --userId;
    offers.Init();
    Bought(603, 1);
    Bought(301, 1);
    EXPECT_EQ(Offers(), "601 301 ");
    SetTime(start.AddMinutes(60));
    EXPECT_EQ(Offers(), "301 ");

    Preferences::SetText("InstantShop4711", "damaged");
    offers.Init();
    EXPECT_EQ(Offers(), "");
    EXPECT_FALSE(Preferences::Has("InstantShop4711"));
    offers._shopNowOnlyList.clear();
}

}  // namespace
