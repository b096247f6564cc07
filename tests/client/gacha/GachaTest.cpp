#include "base/time/GameClock.h"
#include "client/frame/windows/PopupManager.h"
#include "client/gacha/GachaManager.h"
#include "client/gacha/GachaRequests.h"
#include "client/gacha/offers/PopupShopGatchaConfirm_CurrencyCheck.h"
#include "client/gacha/results/PopupCharacter10GatchaResult.h"
#include "client/gacha/results/PopupCharacterGatchaResult.h"
#include "client/gacha/results/PopupShopGatchaAdditionalRewardGet.h"
#include "engine/steps/StepsWorld.h"
#include "support/client/ContentFixture.h"

namespace {

constexpr int gems = 12, tickets = 61;

class GachaTest : public ContentFixture {
protected:
    GachaTest() {
        offer->_idx = 1;
        offer->_endTime = DateTime::MaxValue;
        offer->_isSingleGacha = true;
        offer->_saleType = gems;
        offer->_price = 300;
        offer->_itemId = tickets;
        offer->_itemCount = 1;
        manager.SetGachaGroupList({offer});
    }
    ~GachaTest() override { manager.Init(); }

    static Shared<Character> Hero(int designId, int level = 1) {
        auto hero = MakeShared<Character>();
        hero->_designId = designId;
        hero->_level = level;
        return hero;
    }

    GachaManager& manager = GachaManager::Instance();
    PopupManager& popups = PopupManager::Instance();
    Shared<GachaGroup> offer = MakeShared<GachaGroup>();
};

}  // namespace

TEST_F(GachaTest, TicketsAreSpentFirst) {
    using Material = GachaConsumeState::Material;
    const struct {
        int tickets, gems, limit, bought;
        Material first, second;
    } cases[] = {
        {4, 2000, 0, 0, {tickets, 1, 4}, {gems, 300, 6}},
        {12, 2000, 0, 0, {tickets, 1, 10}, {}},
        {0, 500, 0, 0, {gems, 300, 1}, {}},
        {0, 0, 0, 0, {gems, 300, 0}, {}},
        {12, 1500, 5, 0, {tickets, 1, 5}, {gems, 300, 5}},
        {12, 0, 30, 25, {tickets, 1, 10}, {}},
        {12, 2000, 30, 31, {tickets, 1, 0}, {gems, 300, 0}},
        {0, -900, 30, 31, {gems, 300, 0}, {}},
    };
    for (auto& row : cases) {
        GiveItem(tickets, row.tickets);
        GiveItem(gems, row.gems);
        offer->_limitCount = row.limit;
        if (row.bought > 0) manager.SetGachaRecord({._gachaGroupIdx = 1, ._accumBuyCount = row.bought});
        const auto state = GachaConsumeState::UpdateState(*offer);
        EXPECT_EQ(state.GetData(0), row.first) << &row - cases;
        EXPECT_EQ(state.GetData(1), row.second) << &row - cases;
    }
}

TEST_F(GachaTest, APurchaseLimitAppliesFromTheFirstPurchase) {
    offer->_limitCount = 5;
    EXPECT_TRUE(manager.IsGachaBuy(*offer, 5));
    EXPECT_FALSE(manager.IsGachaBuy(*offer, 10));
    Play("wait text Msg/Msg \"Bought: 0 of 5\"\nrun 3 seconds");
    manager.SetGachaRecord({._gachaGroupIdx = 1, ._accumBuyCount = 5});
    EXPECT_FALSE(manager.IsGachaBuy(*offer, 1));
    Play("wait text Msg/Msg \"You have bought all there is.\"");
}

TEST_F(GachaTest, TheNewMarkMeansAFreePullOrTenTickets) {
    offer->_freeSaleCoolTime = 3600;
    EXPECT_TRUE(manager.IsNewGacha());
    GiveItem(tickets, 9);
    for (int ago : {3661, 3660}) {
        manager.SetGachaRecord({._gachaGroupIdx = 1, ._changeTime = Util::GetCurrentTime().AddSeconds(-ago)});
        EXPECT_EQ(manager.IsNewGacha(), ago == 3661);
    }
    GiveItem(tickets, 10);
    EXPECT_TRUE(manager.IsNewGacha());
}

TEST_F(GachaTest, HeroesAreRevealedOneAfterAnother) {
    popups.Show<PopupCharacterGatchaResult>()->InitPopup(
        {Hero(103), Hero(102), Hero(104), Hero(105), Hero(101), Hero(106)});
    for (auto name : {"Pim", "Oswin", "Tansy", "Ilse", "Maren", "Liora"})
        Play(
            fmt::format("wait Close1btn\nexpect text Info/Label {0}\nexpect no ButtonGrid\n"
                        "picture CharacterGatchaResult-{0}\ntap Close1btn\nrun 30",
                        name));
    EXPECT_FALSE(popups.CheckOpenPopup());
}

TEST_F(GachaTest, AnInterruptedQueueOfHeroesIsForgotten) {
    popups.Show<PopupCharacterGatchaResult>()->InitPopup({Hero(103), Hero(102)});
    popups.CloseAllPopup();
    auto popup = popups.Show<PopupCharacterGatchaResult>();
    popup->InitPopup({}, GachaType(*Hero(108)));
    popup->ShowClearRewardLabel();
    Play("wait Close1btn\npicture CharacterGatchaResult-first-clear\ntap Close1btn");
    EXPECT_FALSE(popups.CheckOpenPopup());
}

TEST_F(GachaTest, AtTheLimitNoFurtherPullIsOffered) {
    offer->_limitCount = 1;
    manager.SetGachaRecord({._gachaGroupIdx = 1, ._accumBuyCount = 1});
    popups.Show<PopupCharacterGatchaResult>()->InitPopup({1}, GachaType(*Hero(109, GachaCharacterAck::ownedLevel)));
    Play(
        "wait Close1btn\nexpect no Onemore\nwait ItemChangeEffect\nwait text Info/Label \"Sketch of Hazel X 12\"\nrun "
        "40\npicture CharacterGatchaResult-owned");
}

TEST_F(GachaTest, AfterTenCardsOnlyPullsWithinTheLimitAreOffered) {
    GiveItem(gems, 3000);
    offer->_limitCount = 20;
    const std::pair<int, std::string> cases[] = {
        {10, R"(expect text BuyButton/Label "Draw 10"
                expect text BuyButton/Cost "3,000")"},
        {11, R"(expect text BuyButton/Label "Draw 1"
                expect text BuyButton/Cost "300")"},
        {20, "expect no Onemore"},
    };
    for (auto& [bought, offered] : cases) {
        manager.SetGachaRecord({._gachaGroupIdx = 1, ._accumBuyCount = bought});
        popups.Show<PopupCharacter10GatchaResult>()->InitPopup({1}, {}, {GiveItem(121, 1), GiveItem(122, 1)});
        Play(offered);
    }
}

TEST_F(GachaTest, TheButtonForAnotherPullIsLockedAtFirst) {
    popups.Show<PopupCharacterGatchaResult>()->InitPopup({1}, GachaType(*GiveItem(121, 1)));
    Play("run 50");
    EXPECT_FALSE(StepsWorld::FindTouchPoint("ButtonGrid/Onemore"));
    EXPECT_TRUE(StepsWorld::FindTouchPoint("ButtonGrid/Close"));
    Play("run 20");
    EXPECT_TRUE(StepsWorld::FindTouchPoint("ButtonGrid/Onemore"));
}

TEST_F(GachaTest, CardsTurnOnlyOnceAllAreDealtAndTheRarestIsInTheMiddle) {
    std::vector<Shared<Character>> heroes;
    for (int id : {102, 104, 106, 103, 105, 107, 108, 109, 110, 111}) heroes.push_back(Hero(id));
    GiveItem(gems, 2999);
    auto popup = popups.Show<PopupCharacter10GatchaResult>();
    popup->InitPopup({1}, heroes, {});
    EXPECT_EQ(popup->Object().Child("Grid/card_axis03").Position().x, 0);
    EXPECT_GT(popup->Object().Child("Grid/card_axis03").Scale().x, 1.5f);
    Play(R"(tap card_axis01/0/Turn
            expect no AllOpen
            wait AllOpen
            expect card_axis01/0/Turn
            picture Character10GatchaResult-glows
            tap AllOpen
            wait Onemore
            expect text BuyButton/Cost "300"
            run 50
            picture Character10GatchaResult-new)");
}

TEST_F(GachaTest, BonusRewardsShowAfterTheCardsAreRevealed) {
    auto isEarnedShown = [&] { return popups.IsOpenPopup<PopupShopGatchaAdditionalRewardGet>(); };
    auto turnAll = [&] {
        manager.SetAdditionalReward({{121, 20}});
        popups.Show<PopupCharacter10GatchaResult>()->InitPopup({1}, {Hero(102), Hero(104)}, {});
        Play("wait AllOpen\ntap AllOpen\nwait ButtonGrid/Close\nrun 2 seconds");
        EXPECT_FALSE(isEarnedShown());
    };
    turnAll();
    Play("run 2 seconds");
    EXPECT_TRUE(isEarnedShown());
    popups.CloseAllPopup();

    turnAll();
    Play("tap ButtonGrid/Close");
    EXPECT_TRUE(isEarnedShown()) << "leaving the cards at once shows it too";
    Play("wait idle\nback\nwait idle\ntap ButtonGrid/Close\nwait idle");
    EXPECT_FALSE(popups.CheckOpenPopup());

    // The response to one more pull arrives just when that window is due, and brings rewards of its own.
    turnAll();
    manager.SetAdditionalReward({});
    Play("run 54");
    manager.SetAdditionalReward({{121, 20}});
    GachaResultPopup::CloseAll();
    popups.Show<PopupCharacter10GatchaResult>()->InitPopup({1}, {Hero(102), Hero(104)}, {});
    Play("wait AllOpen");
    EXPECT_FALSE(isEarnedShown()) << "not over cards that are still face down";
}

TEST_F(GachaTest, TheNumberOfSketchesShowsOnlyAfterTheirName) {
    popups.Show<PopupCharacter10GatchaResult>()->InitPopup({1}, {Hero(110, GachaCharacterAck::ownedLevel)}, {});
    Play(R"(tap AllOpen
            wait text CharacterName "Sketch of Rufus X 8"
            expect ItemCard
            expect no ItemCard/**/Count)");
}

TEST_F(GachaTest, TheConfirmationShowsWhichCostIsShort) {
    GiveItem(tickets, 5);
    GiveItem(gems, 1499);
    popups.Show<PopupShopGatchaConfirm_CurrencyCheck>()->InitPopup(10, {tickets, 5}, {gems, 1500}, {});
    Play("run 40\nexpect no Cost_1/Short\nexpect Cost_2/Short\npicture ShopGatchaConfirm_CurrencyCheck-short");
}

TEST_F(GachaTest, WithoutCardsTheButtonsShowAtOnce) {
    popups.Show<PopupCharacter10GatchaResult>()->InitPopup({1}, {}, {GiveItem(121, 1), GiveItem(122, 1)});
    Play("expect no Onemore\ntap ButtonGrid/Close");
    EXPECT_FALSE(popups.CheckOpenPopup());
}
