#include "client/cards/currency/AutoCurrency.h"
#include "client/core/Option.h"
#include "client/frame/windows/PopupManager.h"
#include "client/shop/windows/PopupShop.h"
#include "client/shop/windows/PopupShopPopup.h"
#include "engine/steps/StepsWorld.h"
#include "support/Edit.h"
#include "support/FakePlayerFacts.h"
#include "support/client/PhoneFixture.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignShopCategory.h"

namespace {

using ShopWindowsTest = PhoneFixture;

TEST_F(ShopWindowsTest, TheFairHasTabsAndShowsTheHeroOfASketch) {
    FakePlayerFacts player;
    player.activeWorlds = {15};
    PopupManager::Instance().Show<PopupShopPopup>()->InitPopup(1, 0, "Moon Fair");
    Play(R"(
        run 40
        expect 12/IsNew
        picture ShopPopup-tabs
        tap 503/Card
        run 40
        expect CharacterInfo
        picture ShopDetail-hero
        tap ShopDetail/Close
        tap 12/Off
        expect 504/Card
        expect no 503)");
    EXPECT_FALSE(PopupShopPopup::IsNew(1, 12));
    EXPECT_EQ(Preferences::GetText("1G12PShopN4711"), "1");
    auto& stall = Edit(TableManager::Get<DesignShopPopupCategory>()._data.back());
    stall._endDate = DateTime(2099, 1, 1);
    EXPECT_TRUE(PopupShopPopup::IsNew(stall._popupGroup, 0))
        << "the stall has an end date, and the player hasn't visited it yet";
}

TEST_F(ShopWindowsTest, ADoubleTapOnACardBuysNothing) {
    PopupManager::Instance().Show<PopupShop>()->InitPopup();
    Play("run 40\ntap 202/Card\nrun 20");
    EXPECT_FALSE(StepsWorld::FindTouchPoint("BuyInfo/Buy"));
    Play("run 10");
    EXPECT_TRUE(StepsWorld::FindTouchPoint("BuyInfo/Buy"));
}

TEST_F(ShopWindowsTest, AProductIncludedInAnotherIsSoldOutWithoutACount) {
    constexpr int noAds = 112, noAdsBetweenBattles = 116;
    Edit<DesignShopCategory>(1)._value.push_back(noAdsBetweenBattles);
    PopupManager::Instance().Show<PopupShop>()->InitPopup();
    Play("run 40\nexpect 116/**/BuyLimitLabel\nexpect no 116/**/SoldOut");
    ShopManager::Instance().SetShopRecord({noAds, Util::GetCurrentTime(), 1, 1});
    PopupManager::Instance().GetPopupScript<PopupShop>()->InitPopup();
    Play(
        "run 40\nexpect no 116/**/BuyLimitLabel\nexpect 116/**/SoldOut\nscroll to 116/Card\nrun 40\npicture "
        "Shop-sold-out");
}

TEST_F(ShopWindowsTest, AnOpenShopUpdatesWhenANewDayStarts) {
    SetTime(DateTime(2024, 5, 6, 23, 59));
    auto shop = PopupManager::Instance().Show<PopupShop>();
    shop->InitPopup();
    auto& table = TableManager::Get<DesignShopCategory>();
    const auto section = table.GetActiveCategorySubGroup(0, table.GetActiveCategoryGroup(0).front()->_group).front();
    const_cast<DateTime&>(section->_endDate) = DateTime(2024, 5, 7);
    auto isShown = [&] {
        Frame(2);
        return shop->Object().FindDeep(fmt::format("Section{}", section->_id)) != nullptr;
    };
    EXPECT_TRUE(isShown());
    SetTime(DateTime(2024, 5, 7, 0, 1));
    EXPECT_FALSE(isShown());
}

// There the player learns why it can't be bought now.
TEST_F(ShopWindowsTest, ACurrencyCounterLeadsToItsOwnProductNotToABundle) {
    Global::Instance()._User._createTime = Util::GetCurrentTime();
    for (auto& item : TableManager::Get<DesignItem>()._data) {
        if (item->_linkShopId <= 0) continue;
        EXPECT_TRUE(AutoCurrency::IsMoveShop(item->_id).category->HasShopId(item->_linkShopId)) << item->_id;
    }
}

TEST_F(ShopWindowsTest, TheShopIsTidyInKorean) {
    Option::SetLanguage(SupportLanguage::Language::Korean);
    PopupManager::Instance().Show<PopupShop>()->InitPopup();
    Play(R"(
        run 40
        picture Shop-korean
        tap 202/Card
        run 40
        picture ShopDetail-korean)");
}

}  // namespace
