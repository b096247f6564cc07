#include <deque>
#include "client/cards/figures/CharacterResBase.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/cards/spare/ObjectNPC.h"
#include "engine/animation/UISkeleton.h"
#include "engine/widgets/DrawList.h"
#include "support/client/ContentFixture.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignSkin.h"

namespace {

constexpr int maren = 101, oswin = 102, pim = 103, rufus = 110;  // Pim flies; Rufus is made of separate parts

class FiguresTest : public ContentFixture {
protected:
    // Returns a copy of the row that the test may change.
    DesignCharacterData& RowOf(int id) { return rows.emplace_back(*TableManager::Get<DesignCharacter>().GetData(id)); }
    CharacterResBase& Show(const DesignCharacterData& row) {
        unit = Root().Create("Unit");
        return CharacterResBase::Add(*unit, {.designCharacter = &row});
    }
    static void Seconds(float seconds) { Frame(static_cast<int>(seconds * 60) + 2); }

    std::deque<DesignCharacterData> rows;
    Ref<SceneObject> unit;
};

class BothKindsTest : public FiguresTest, public testing::WithParamInterface<int> {};
INSTANTIATE_TEST_SUITE_P(, BothKindsTest, testing::Values(maren, rufus));

TEST_P(BothKindsTest, AttacksFitTheirIntervalAndEndInIdle) {
    DesignCharacterData& row = RowOf(GetParam());
    auto& figure = Show(row);
    figure.SetAttackSpeed(10);
    figure.ChangeAnimation("attack");
    const float length = figure.GetAttackDuration();
    EXPECT_EQ(figure.GetAnimationSpeed(), 1);

    figure.SetAttackSpeed(length / 2);
    figure.ChangeAnimation("attack");
    EXPECT_EQ(figure.GetAnimationSpeed(), 1) << "a running attack keeps its speed";
    Seconds(length);
    EXPECT_EQ(figure.GetCurrentAnimation(), "idle");
    EXPECT_EQ(figure.GetAttackDuration(), length);

    figure.ChangeAnimation("attack");
    EXPECT_FLOAT_EQ(figure.GetAttackDuration(), length / 2);
    figure.ChangeAnimation("run");
    row._attackTimeScale = -1;
    figure.ChangeAnimation("attack");
    EXPECT_FLOAT_EQ(figure.GetAttackDuration(), length / 2);
}

TEST_P(BothKindsTest, AStoppedFigureCanResumeTheSameAnimation) {
    auto& figure = Show(RowOf(GetParam()));
    figure.StopAnimation();
    figure.ChangeAnimation("idle");
    EXPECT_EQ(figure.GetCurrentAnimation(), "idle");
    EXPECT_EQ(figure.GetAnimationSpeed(), 1);
}

TEST_P(BothKindsTest, EachNewTintRestartsTheTimer) {
    auto& figure = Show(RowOf(GetParam()));
    auto body = [&] { return unit->FindDeep(GetParam() == rufus ? "body" : "Spine")->Need<UIWidget>().Tint(); };
    const Color red{1, 0, 0, 1};
    figure.ChangeColor(red, 0.2f);
    Seconds(0.1f);
    figure.ChangeColor(red, 0.2f);
    Seconds(0.1f);
    EXPECT_EQ(body(), red);
    Seconds(0.1f);
    EXPECT_EQ(body(), Color{});

    figure.ChangeColor(red, 0.1f);
    figure.FadeColor(51);
    Seconds(0.2f);
    EXPECT_FLOAT_EQ(body().a, 0.2f);
}

TEST_P(BothKindsTest, AFigureWithoutArtStaysIdleAndStillDies) {
    DesignCharacterData& row = RowOf(GetParam());
    row._resourceData._data = "Nobody";
    auto& figure = Show(row);
    figure.ChangeAnimation("attack");
    figure.SetFlipX(true);
    figure.SetWin();
    figure.FadeColor(1);
    EXPECT_EQ(figure.GetCurrentAnimation(), "idle");
    figure.Death();
    Seconds(2);
    EXPECT_FALSE(unit);
    EXPECT_EQ(std::exchange(log.problems, {}).size(), 1u);
}

TEST_P(BothKindsTest, ASummonedFigureIgnoresAnimationsUntilItIsReused) {
    DesignCharacterData& row = RowOf(GetParam());
    auto& figure = Show(row);
    figure.SetSkillSummon();
    figure.ChangeAnimation("run");
    EXPECT_EQ(figure.GetCurrentAnimation(), "idle");
    EXPECT_EQ(&CharacterResBase::Add(*unit, {.designCharacter = &row}), &figure);
    figure.ChangeAnimation("run");
    EXPECT_EQ(figure.GetCurrentAnimation(), "run");
}

TEST_F(FiguresTest, AWinnerFinishesTheAttackAndThenKeepsCheering) {
    auto& figure = Show(RowOf(maren));
    figure.ChangeAnimation("attack");
    EXPECT_THROW(figure.ChangeAnimation("juggle"), std::invalid_argument);
    figure.SetWin();
    EXPECT_EQ(figure.GetCurrentAnimation(), "attack");
    Seconds(5);
    EXPECT_EQ(figure.GetCurrentAnimation(), "victory");
}

TEST_F(FiguresTest, AFigureOfSeparatePartsDisappearsAfterItsDeathAnimation) {
    Show(RowOf(rufus)).DeathAnimation();
    Seconds(0.2f);
    EXPECT_TRUE(unit);
    Seconds(2);
    EXPECT_FALSE(unit);
}

TEST_F(FiguresTest, AHolderReusesItsRendererWhenPossible) {
    SceneObject& place = Root().Create("Place");
    auto show = [&](int id, Row<DesignSkinData> skin = {}) {
        return Ref(UIObjectCharacter::Add(place, id, skin, true, nullptr, 2, "run").GetCharacterRes());
    };
    auto shadow = [&] { return place.FindDeep("Shadow")->Need<UIWidget>().Alpha(); };
    const auto first = show(oswin);
    EXPECT_EQ(shadow(), 1);
    EXPECT_EQ(show(pim), first);
    EXPECT_EQ(place.GetBelow<UISkeleton>()->Data()->Path(), "Character/Pim");
    EXPECT_LT(shadow(), 0.01f);
    EXPECT_TRUE(first->GetFlipX());
    EXPECT_EQ(first->GetCurrentAnimation(), "run");

    const auto dressed = show(maren, TableManager::Get<DesignSkin>().GetData(1));
    EXPECT_FALSE(first);
    EXPECT_EQ(place.GetBelow<UISkeleton>()->Data()->Path(), "Character/MarenWinter");
    EXPECT_TRUE(show(rufus));
    EXPECT_FALSE(dressed);
    EXPECT_EQ(place.AllBelow<CharacterResBase>().size(), 1u);
}

TEST_F(FiguresTest, ALanternLightsTheFloorButNotOtherFigures) {
    auto& floor = Root().Create("Floor").Add<UIWidget>();
    auto stand = [&](int id, int order) -> SceneObject& {
        SceneObject& place = Root().Create("Place");
        UIObjectCharacter::Add(place, id, {}, true, &floor, order, "idle");
        return *place.FindDeep("Spine");
    };
    SceneObject &behind = stand(oswin, 2), &bearer = stand(maren, 5);
    auto turnOf = [](SceneObject& drawn) {
        return std::ranges::find(DrawList::Sorted(), drawn.Get<UIWidget>(), &DrawList::Entry::widget) -
               DrawList::Sorted().begin();
    };
    EXPECT_LT(turnOf(floor.Object()), turnOf(bearer.Child("light")));
    EXPECT_LT(turnOf(bearer.Child("light")), turnOf(behind));
    EXPECT_LT(turnOf(behind), turnOf(bearer));
}

TEST_F(FiguresTest, AnExtraReturnsToIdle) {
    SceneObject& extra = Make(R"(<skeleton figure="Character/Maren" animation="idle"><ObjectNPC/></skeleton>)");
    extra.Need<ObjectNPC>().ChangeAnimation("attack");
    EXPECT_EQ(extra.Need<UISkeleton>().Current(), "attack");
    Seconds(2);
    EXPECT_EQ(extra.Need<UISkeleton>().Current(), "idle");
}

}  // namespace
