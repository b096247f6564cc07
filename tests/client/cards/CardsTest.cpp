#include "client/cards/CharacterCard.h"
#include "client/cards/CheckConsume.h"
#include "client/cards/ItemCard.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/cards/currency/BulletEffect.h"
#include "client/cards/spare/DragAndDropCard.h"
#include "client/cards/spare/ItemCardRolling.h"
#include "client/cards/spare/RandomRewardRolling.h"
#include "client/frame/hints/InstanceMsg.h"
#include "engine/controls/UIButton.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"
#include "support/Finger.h"
#include "support/client/ContentFixture.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

namespace {

constexpr int coins = 1, candles = 31, thread = 121, marenSketch = 200101;

class CardsTest : public ContentFixture {
protected:
    static UILabel& Count(const Component& shown) { return shown.Object().FindDeep("Count")->Need<UILabel>(); }
    static bool Has(const Component& card, const std::string& mark) {
        return card.Object().Child("On/" + mark).IsActive();
    }

    Finger finger;
};

TEST_F(CardsTest, SketchesCountTowardsAHeroThePlayerDoesNotHaveYet) {
    const int needed = TableManager::Get<DesignItem>().GetData(marenSketch)->_useFunctionCondition;
    auto& card = ItemCard::Add(Root(), ItemReward{marenSketch, needed - 1}.GetItem(), false, true);
    EXPECT_EQ(Count(card).Text(), fmt::format("[F48A8A]{}/{}[-]", needed - 1, needed));
    EXPECT_FALSE(Has(card, "MakeCharacter"));
    card.SetCard(ItemReward{marenSketch, needed}.GetItem());
    EXPECT_EQ(Count(card).Text(), fmt::format("{0}/{0}", needed));
    EXPECT_TRUE(Has(card, "MakeCharacter"));
    GiveHero(101);
    card.SetCard(ItemReward{marenSketch, 12345}.GetItem());
    EXPECT_EQ(Count(card).Text(), "12,345");
    EXPECT_FALSE(Has(card, "MakeCharacter"));
}

TEST_F(CardsTest, TheCountOnASmallCardIsReadable) {
    const UILabel& count = Count(ItemCard::Add(Make(R"(<object scale="0.56"/>)"), ItemReward{coins, 3}));
    EXPECT_GT(count.TextSize().y * count.Object().World().up.Length(), 17);
}

TEST_F(CardsTest, AnUnknownIdGivesAPlainCardAndOneLogLine) {
    auto item = MakeShared<Item>();
    item->_designId = 987654;
    log.lines.clear();
    auto& card = ItemCard::Add(Root(), item);
    card.Touch();
    EXPECT_EQ(card.GetSpineTarget().SpriteName(), "icon_base_01");
    EXPECT_EQ(log.Count("987654"), 1);

    auto hero = MakeShared<Character>();
    hero->_designId = 876543;
    CharacterCard::Add(Root(), hero).SetSummonResource(true);
    EXPECT_EQ(log.Count("876543"), 1);
    log.problems.clear();
}

TEST_F(CardsTest, UnaffordableCostsAreRedAndCheckedAgainEachTime) {
    GiveItem(coins, 2000);
    GiveItem(thread, 3);
    auto& cost = CheckConsume::Add(Make("<grid/>"), {{thread, 4}, {coins, 2000}});
    auto& cards = cost.GetItemCardList();
    EXPECT_EQ(Count(*cards.at(thread)).Text(), "3 / 4");
    EXPECT_EQ(Count(*cards.at(thread)).Tint(), Util::GetColor(255, 60, 60));
    EXPECT_EQ(Count(*cards.at(coins)).Text(), "2,000");
    EXPECT_EQ(Count(*cards.at(coins)).Tint(), Color{});

    EXPECT_EQ(cost.GetResult(false), CheckConsume::Fail);
    EXPECT_FALSE(InstanceMsg::HasInstance());
    EXPECT_EQ(cost.GetResult(true), CheckConsume::Fail);
    EXPECT_EQ(InstanceMsg::Instance().Object().ChildCount(), 1u);
    GiveItem(thread, 4);
    EXPECT_EQ(cost.GetResult(true), CheckConsume::Complete);

    GiveItem(thread, 1);
    cost.Init(nullptr);
    EXPECT_EQ(cost.GetResult(true), CheckConsume::Complete);
    EXPECT_EQ(cost.Object().ChildCount(), 2u);
}

TEST_F(CardsTest, ALongTouchFiresOnceAndIsNotAClick) {
    auto& card = CharacterCard::Add(Root(), GiveHero(101));
    int longTouches = 0, clicks = 0;
    card.SetLongTouch({&card, [&](BaseCard&) { ++longTouches; }});
    card.Object().Need<UIButton>().onClick = {{&card, [&](UIButton&) { ++clicks; }}};
    finger.Tap({0, 0});
    finger.Press({0, 0});
    Frame(30);
    EXPECT_EQ(longTouches, 0);
    Frame(120);
    finger.Release();
    Frame();
    EXPECT_EQ(longTouches, 1);
    EXPECT_EQ(clicks, 1);
}

TEST_F(CardsTest, OnlyTheDraggedCardReportsItsDrop) {
    Make(R"(<widget name="Bench" at="0 400"><BoxCollider trigger="true"/></widget>)");
    std::string drops;
    std::vector<CharacterCard*> cards;
    for (int id : {101, 102}) {
        auto* card = cards.emplace_back(&CharacterCard::Add(Root(), GiveHero(id)));
        card->Object().SetPosition({id == 101 ? -200.0f : 0, 0});
        auto note = [&](BaseCard& from, const std::string& to) { drops += from.GetData()->GetName() + ">" + to + " "; };
        DragAndDropCard::Add(card->Object()).SetCallback({card, note});
    }
    finger.Drag({0, 0}, {300, 20}, 10);
    finger.Drag({0, 0}, {0, 400}, 10);
    finger.Drag({-200, 0}, {-200, -300}, 10);
    EXPECT_EQ(drops, "Oswin>Bench Maren> ");

    finger.Press({0, 0});
    Frame();
    finger.Move({0, 400});
    Frame();
    EXPECT_TRUE(Root().Find("DragObject"));
    cards[1]->Object().Destroy();
    EXPECT_FALSE(Root().Find("DragObject"));
}

TEST_F(CardsTest, RewardsRollOneAtATimeAndARandomRollStopsOnThePrize) {
    auto& rising = ItemCardRolling::Add(Root().Create("Rising"));
    rising.Init({});
    rising.PlayRolling({{coins, 5}});
    Frame(30);
    rising.PlayRolling({{thread, 1}});
    Frame(30);
    EXPECT_EQ(rising.Object().AllBelow<ItemCard>().size(), 1u);
    Frame(45);
    EXPECT_EQ(rising.Object().GetBelow<ItemCard>()->GetData()->_designId, thread);

    auto& card = ItemCard::Add(Root(), nullptr);
    bool isOver = false;
    card.Object().Add<RandomRewardRolling>().Init({thread, 1}, 14, {&card, [&] { isOver = true; }});
    Frame(50);
    EXPECT_FALSE(isOver);
    Frame(25);
    EXPECT_TRUE(isOver);
    EXPECT_EQ(card.GetData()->_designId, thread);
}

TEST_F(CardsTest, ACounterShowsThePlayersAmountUnlessGivenAFixedOne) {
    auto& live = Make(R"(<object><AutoCurrency designId="1"/></object>)").Need<AutoCurrency>();
    auto& fixed = Root().Create("Fixed").Add<AutoCurrency>();
    fixed.SetCurrency(coins, 7);
    GiveItem(coins, 12000);
    live.UpdateCurrency();
    fixed.UpdateCurrency();
    EXPECT_EQ(Count(live).Text(), "12,000");
    EXPECT_EQ(Count(fixed).Text(), "7");

    GiveItem(candles, 60);
    SceneObject& points = Make(R"(<object><AutoCurrency type="AP" designId="31"/></object>)");
    Frame(2);
    EXPECT_EQ(points.Child("Money/AP/Count").Need<UILabel>().Text(), "60/60");
    EXPECT_EQ(points.Child("Money/AP/Time").Need<UILabel>().Text(), "Max");
}

TEST_F(CardsTest, FlyingPiecesArriveEvenIfTheirTargetIsGone) {
    SceneObject& effect =
        Make(R"(<object><BulletEffect bullets="Pieces" appearRangeStart="-50 -50" appearRangeEnd="50 50"/>
                                    <object name="Pieces"><object name="A"/><object name="B"/></object></object>)");
    auto& bullets = effect.Need<BulletEffect>();
    int calls = 0;
    SceneObject& target = Root().Create("Target");
    target.SetPosition({200, 500});
    bullets.Play(&target, {&bullets, [&] { ++calls; }});
    target.Destroy();
    Frame(120);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(effect.IsActive());
    EXPECT_LT((effect.Child("Pieces/B").WorldPosition() - Vec2{200, 500}).Length(), 1);
}

TEST_F(CardsTest, TheNewestToastIsOnTopAndAllDisappear) {
    InstanceMsg::AddMsg("One");
    InstanceMsg::AddMsg("Two", InstanceMsg::Position::Bottom, 0);
    SceneObject& layer = InstanceMsg::Instance().Object();
    EXPECT_GT(layer.Child("Bottom/Msg/Background").Need<UIWidget>().Depth(),
              layer.Child("Top/Msg/Msg").Need<UIWidget>().Depth());
    Frame(60);
    EXPECT_EQ(layer.ChildCount(), 1u);
    Frame(60);
    EXPECT_EQ(layer.ChildCount(), 0u);
}

TEST_F(CardsTest, ANestedPanelIsRaisedAboveItsParentOnlyOnce) {
    SceneObject& inner =
        Make(R"(<panel depth="100"><object name="A"><panel name="B" depth="5"><UpdateDepth/></panel></object></panel>)")
            .Child("A/B");
    inner.SetActive(false);
    inner.SetActive(true);
    EXPECT_EQ(inner.Need<UIPanel>().Depth(), 105);
}

}  // namespace
