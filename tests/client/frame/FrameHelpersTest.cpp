#include "client/frame/FrameComponents.h"
#include "client/frame/ObjectHelpers.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "client/frame/scrolling/ScrollItem.h"
#include "client/frame/spare/DummyServer.h"
#include "client/frame/spare/Singleton.h"
#include "engine/EngineComponents.h"
#include "engine/controls/UIButton.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/Template.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"
#include "support/EngineFixture.h"

TEST(Angles, AreZeroToTheRightAndGrowClockwise) {
    for (auto [x, y, angle] : {std::tuple{1, 0, 0}, {0, 1, -90}, {0, -1, 90}})
        EXPECT_NEAR(Util::GetAngleVector2({}, {float(x), float(y)}), angle, 1e-4);
    EXPECT_NEAR(Util::GetAngleVector3({2, 0, 0}, {0, 0, 5}), 90, 1e-4);
    EXPECT_NEAR(Util::GetAngleVector3({1, 1, 1}, {-3, -3, -3}), 180, 0.05);
    EXPECT_EQ(Util::GetAngleVector3({}, {1, 0, 0}), 0);
}

class FrameHelpersTest : public EngineFixture {
protected:
    FrameHelpersTest() {
        RegisterEngineComponents();
        RegisterFrameComponents();
    }

    SceneObject& Make(const char* xml) {
        content.Write("Made.xml", xml);
        return Templates::Get("Made")->Make(scene);
    }

    TestContent content;
};

TEST_F(FrameHelpersTest, HelpersWorkOnWholeObjectTrees) {
    auto& made = Make(R"(
        <sprite name="A" size="10 10">
            <object name="B"> <sprite name="CloseBtn" at="100 0" size="20 20"/> </object>
            <button name="Btn" at="0 50" size="10 10"/>
            <sprite name="Shadow" size="900 900"/>
        </sprite>)");
    auto* found = Util::FindChildRecursive(made, "Btn");
    ASSERT_TRUE(found);
    EXPECT_EQ(found->Name(), "CloseBtn") << "the search is depth first, and part of a name is enough";
    EXPECT_TRUE(Util::GetHierarchy(found).ends_with("A >> B >> CloseBtn"));
    EXPECT_EQ(Util::GetHierarchy(nullptr), "");
    EXPECT_EQ(Util::CalculateSpriteRendererBounds(made), (Rect{{-5, -10}, {110, 55}}));

    Util::setChildColor(made, {1, 0, 0});
    EXPECT_EQ(made.Get<UISprite>()->Tint(), Color());
    EXPECT_EQ(found->Get<UISprite>()->Tint(), Util::GetColor(255, 0, 0));

    auto& button = made.Child("Btn");
    Util::SetDisableButton(button);
    EXPECT_EQ(button.Get<UIButton>()->GetState(), UIButton::State::Disabled);
    EXPECT_EQ(button.Get<UISprite>()->SpriteName(), "button_cancel");

    Util::ActiveChild(made, false);
    EXPECT_FALSE(found->IsActive());
    EXPECT_TRUE(made.IsActive());
    Ref<SceneObject> held = button;
    EXPECT_TRUE(Util::SafeDestroy(held));
    EXPECT_FALSE(Util::SafeDestroy(held));
}

TEST_F(FrameHelpersTest, ASingletonIsFoundOnceTheSceneHasIt) {
    EXPECT_EQ(Singleton<DummyServer>::GetInstance(), nullptr);
    EXPECT_EQ(log.Count("no such component"), 1);
    auto& server = scene.Create("Server").Add<DummyServer>();
    EXPECT_EQ(Singleton<DummyServer>::GetInstance(), &server);
}

// Ten rows, each 100 high, in a region 400 high.
TEST_F(FrameHelpersTest, AListMovesARowIntoView) {
    auto& list = Make(R"(<scroll movement="Vertical" clip="400 400"> </scroll>)");
    for (int i = 0; i < 10; ++i) {
        auto& row = list.Create(std::to_string(i));
        row.Add<UIWidget>();
        row.SetPosition({0, -100.0f * float(i)});
    }
    auto& scroll = *list.Get<UIScrollView>();
    scroll.ResetPosition();
    auto place = [&](int row) { return list.ChildAt(size_t(row)).WorldPosition().y; };
    EXPECT_EQ(place(0), 150);

    struct {
        int row;
        bool ignoresEnds;
        float place;
    } cases[] = {{5, false, 0}, {0, false, 150}, {9, false, -150}, {9, true, 0}};
    for (auto& [row, ignoresEnds, end] : cases) {
        Util::MoveScrollView(scroll, list.ChildAt(size_t(row)), ignoresEnds, false);
        EXPECT_EQ(place(row), end) << row;
        EXPECT_EQ(list.Position().x, 0);
        EXPECT_EQ(scroll.Panel().WorldClip(), Rect::Around({}, {400, 400})) << "the clip region doesn't move";
    }

    Util::MoveScrollView(scroll, list.ChildAt(0), false, false);
    for (auto [row, end] :
         {std::pair{2, -50}, {4, -150}, {3, -50}}) {  // the third is already visible; the fifth moves to the edge
        Util::ScrollIntoView(scroll, list.ChildAt(size_t(row)));
        Frame(100);
        EXPECT_EQ(place(row), end) << row;
    }

    Util::MoveScrollView(scroll, list.ChildAt(3));
    Frame();
    EXPECT_NE(place(3), 0);
    Frame(100);
    EXPECT_EQ(place(3), 0);
    scroll.SetEnabled(false);
    Util::MoveScrollView(scroll, list.ChildAt(7), false, false);
    EXPECT_EQ(place(3), 0);
}

TEST_F(FrameHelpersTest, AMapMovesAPlaceToTheMiddle) {
    auto& view = Make(R"(
        <panel clip="400 400">
            <widget name="Map" size="1000 1000" scale="2"> <ScrollItem/> <object name="Place" at="100 -50"/> </widget>
        </panel>)");
    auto& map = view.Child("Map");
    auto& scroll = *map.Get<ScrollItem>();
    scroll.target = map;
    scroll.panelRegion = view.Get<UIPanel>();
    Util::MoveScrollItem(scroll, map.Child("Place"), false, false);
    EXPECT_EQ(map.Position(), (Vec2{-200, 100}));
    map.Child("Place").SetPosition({490, 0});
    Util::MoveScrollItem(scroll, map.Child("Place"), false, false);
    EXPECT_EQ(map.Position(), (Vec2{-800, 0})) << "as far as the map goes";
}
