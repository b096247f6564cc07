#include <fmt/format.h>

#include <map>

#include "engine/EngineComponents.h"
#include "engine/controls/Springs.h"
#include "engine/controls/UIButton.h"
#include "engine/controls/UICenterOnChild.h"
#include "engine/controls/UICenterOnClick.h"
#include "engine/controls/UIDragScrollView.h"
#include "engine/controls/UIScrollView.h"
#include "engine/controls/UISlider.h"
#include "engine/controls/UIWrapContent.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/HitTest.h"
#include "engine/objects/Template.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"
#include "support/EngineFixture.h"
#include "support/Finger.h"
#include "support/SavedSheet.h"

namespace {

class ScrollTest : public EngineFixture {
protected:
    ScrollTest() { RegisterEngineComponents(); }

    SceneObject& Make(const std::string& xml) {
        content.Write("Scene.xml", xml);
        return Templates::Get("Scene")->Make(scene);
    }
    // Creates a list 1000 units long in a region of 400.
    UIScrollView& MakeList(const char* movement = "Vertical") {
        auto& made = Make(fmt::format(R"(
            <scroll movement="{}" clip="400 400">
                <grid name="Grid" cell="100 100" arrangement="{}"> </grid>
            </scroll>)",
                                      movement, movement));
        auto& grid = made.Child("Grid");
        for (int i = 0; i < 10; ++i) {
            auto& button = grid.Create(fmt::format("{}", i));
            button.Add<UIWidget>();
            button.Add<BoxCollider>();
            button.Add<UIButton>().onClick.push_back({&owner, [this](UIButton& from) { clicked += from.Name(); }});
        }
        grid.Get<UIGrid>()->Reposition();
        auto& view = *made.Get<UIScrollView>();
        view.ResetPosition();
        return view;
    }
    void Settle() { Frame(200, 1 / 60.0f); }

    TestContent content;
    Finger finger;
    Component& owner = scene.Create("owner").Add<Component>();
    std::string clicked;
};

TEST_F(ScrollTest, TheListFollowsTheFingerInItsDirectionAndItsClipRegionStaysInPlace) {
    auto& view = MakeList();
    Rect region = view.Panel().WorldClip();
    float start = view.Object().Position().y;
    finger.Press({0, 0});
    Frame();
    finger.Move({0, 10});  // no finger is ever quite still
    Frame();
    EXPECT_FALSE(view.IsDragging());
    EXPECT_EQ(view.Object().Position().y, start);
    finger.Move({50, 40});
    Frame();
    finger.Move({50, 140});
    Frame();
    EXPECT_TRUE(view.IsDragging());
    EXPECT_EQ(view.Object().Position(), (Vec2{0, start + 130}));
    EXPECT_EQ(view.Panel().WorldClip(), region);
    finger.Release();
    Frame();
    EXPECT_FALSE(view.IsDragging());
    EXPECT_GT(view.Object().Position().y, start + 130);  // it coasts
}

TEST_F(ScrollTest, ATapThatStopsACoastingListClicksNoRow) {
    auto& view = MakeList();
    auto pull = [&] { finger.Drag({0, 100}, {0, -140}, 6); };  // past the start of the list
    struct Case {
        const char* name;
        std::function<void()> move;
        bool isClick;
    } cases[] = {
        {"it coasts", [&] { finger.Drag({0, 0}, {0, 150}, 3); }, false},
        {"it was stopped", [&] { finger.Drag({0, 0}, {0, 150}, 3), finger.Tap({0, 50}); }, true},
        {"it springs back from beyond an end", [&] { pull(), Frame(6, 1 / 60.0f); }, false},
        {"it springs back again after it was caught once", [&] { pull(), finger.Tap({0, 50}); }, false},
        {"it was hidden meanwhile",
         [&] {
             pull();
             for (bool isShown : {false, true}) view.Object().SetActive(isShown);
         },
         true},
        {"the wheel moves it on",
         [&] {
             finger.Drag({0, 0}, {0, 60}, 2);
             Input::Add({.kind = InputEvent::Wheel, .point = {0, 50}, .wheel = -1});
             Frame(4);
         },
         true},
        {"the game moves it", [&] { SpringPanel::Begin(view.Object(), view.Object().Position() + Vec2{0, 300}, 8); },
         true},
    };
    for (auto& [name, move, isClick] : cases) {
        view.ResetPosition();
        clicked.clear();
        move();
        finger.Tap({0, 50});
        EXPECT_EQ(!clicked.empty(), isClick) << name;
        Settle();
    }
}

// Returns the gaps between the content and the region's edges. A gap is positive if the content ends inside the region.
Vec2 Gap(const UIScrollView& view) {
    Rect content = view.Bounds(), region = view.Panel().ClipRegion();
    return {region.max.y - content.max.y, content.min.y - region.min.y};
}

TEST_F(ScrollTest, TheClipRegionOfAScaledListStaysInPlaceToo) {
    auto& view = MakeList();
    view.Object().SetScale({0.5f, 0.5f});
    const float middle = view.Panel().WorldClip().Center().y;
    auto drag = [&](float way) {
        finger.Press({0, 0});
        Frame();
        finger.Move({0, way});
        Frame();
        EXPECT_NEAR(view.Panel().WorldClip().Center().y, middle, 0.01f);
        finger.Release();
        Settle();
        EXPECT_NEAR(view.Panel().WorldClip().Center().y, middle, 0.01f);
    };
    drag(-80);
    EXPECT_NEAR(Gap(view).x, 0, 0.01f) << "it springs back from beyond its start";
    drag(400);
    EXPECT_NEAR(Gap(view).y, 0, 0.01f) << "and from beyond its end";
}

TEST_F(ScrollTest, DestroyingThePressedRowReleasesTheList) {
    auto& view = MakeList();
    finger.Press({0, 50});
    Frame();
    HitTest::At({0, 50})->Object().Destroy();
    finger.Release();
    Frame();
    const float start = view.Object().Position().y;
    Input::Add({.kind = InputEvent::Wheel, .point = {0, -50}, .wheel = -1});
    Settle();
    EXPECT_GT(view.Object().Position().y, start + 100) << "the wheel scrolls it again";
}

TEST_F(ScrollTest, ADragContinuesWhenTheRowUnderTheFingerIsHidden) {
    auto& view = MakeList();
    finger.Press({0, 0});
    Frame();
    finger.Move({0, 40});
    Frame();
    HitTest::At({0, 40})->Object().SetActive(false);
    const float start = view.Object().Position().y;
    finger.Move({0, 100});
    Frame();
    EXPECT_EQ(view.Object().Position().y, start + 60);
    finger.Release();
    Frame();
    EXPECT_FALSE(view.IsDragging());
}

TEST_F(ScrollTest, TheListCanAlsoBeDraggedBesideItsRows) {
    auto& view = MakeList();
    const float start = view.Object().Position().y;
    auto drag = [&](Vec2 from) {
        finger.Press(from);
        Frame();
        finger.Move(from + Vec2{0, 60});
        Frame();
        const float way = view.Object().Position().y - start;
        finger.Release();
        Settle();
        return way;
    };
    EXPECT_EQ(drag({0, -250}), 0) << "below its region";
    EXPECT_EQ(drag({190, 0}), 60) << "beside the rows";
    EXPECT_EQ(clicked, "");
}

TEST_F(ScrollTest, TheListComesToRestWithinItsEnds) {
    auto& view = MakeList();
    finger.Drag({0, 0}, {0, 150}, 3);
    EXPECT_GT(view.momentum.y, 1000);
    Settle();
    EXPECT_EQ(view.momentum, Vec2{});
    EXPECT_GT(view.Object().Position().y, 300);
    EXPECT_LE(Gap(view).y, 0.01f);

    // Past an end, the list moves less than the finger, and returns when released.
    view.ResetPosition();
    finger.Press({0, 150});
    Frame();
    for (float y : {100, 0, -50, -50, -50, -50, -50, -50, -50, -50, -50, -50}) finger.Move({0, y}), Frame();
    EXPECT_GT(Gap(view).x, 40);
    EXPECT_LT(Gap(view).x, 100);
    finger.Release();
    Frame();
    Settle();
    EXPECT_NEAR(Gap(view).x, 0, 0.01f);
    for (int i = 0; i < 4; ++i) finger.Drag({0, 100}, {0, -140}, 3);
    EXPECT_LT(Gap(view).x, 150) << "quick swipes leave it in sight";
    view.ResetPosition();

    SpringPanel::Begin(view.Object(), view.Object().Position() + Vec2{0, -70}, 8);
    view.MoveRelative({0, -70});
    EXPECT_TRUE(view.RestrictWithinBounds(true));
    EXPECT_FALSE(view.RestrictWithinBounds(true));
    Settle();
    EXPECT_EQ(Gap(view).x, 0) << "no spring moves it out again";
}

TEST_F(ScrollTest, FirmEndsStopBothDragsAndFlings) {
    auto& made = Make(R"(
        <scroll movement="Unrestricted" clip="400 400" firm="true"> <widget size="1000 1000"/> </scroll>)");
    auto& view = *made.Get<UIScrollView>();
    view.ResetPosition();
    const Vec2 corner = made.Position();
    finger.Drag({0, 0}, {150, 150}, 3);  // there is no more content to the left, but there is below
    EXPECT_EQ(made.Position().x, corner.x);
    EXPECT_GT(made.Position().y, corner.y + 100);
    const float below = made.Position().y;
    for (int i = 0; i < 200; ++i) {
        Frame();
        ASSERT_FALSE(view.RestrictWithinBounds(true));
    }
    EXPECT_EQ(made.Position().x, corner.x);
    EXPECT_GT(made.Position().y, below + 100) << "it still coasts along the end";
}

TEST_F(ScrollTest, ASpringTakesOverFromCoasting) {
    auto& view = MakeList();
    finger.Drag({0, 0}, {0, 150}, 3);
    Vec2 target = view.Object().Position() + Vec2{0, -40};
    SpringPanel::Begin(view.Object(), target, 8);
    Settle();
    EXPECT_EQ(view.Object().Position(), target);
}

TEST_F(ScrollTest, AListThatFitsStaysStillAndItsRowsAreClicked) {
    auto& view = MakeList();
    for (int i = 3; i < 10; ++i) view.Object().Child(fmt::format("Grid/{}", i)).SetActive(false);
    view.ResetPosition();
    Vec2 position = view.Object().Position();
    finger.Drag({0, 30}, {0, 70});
    EXPECT_EQ(view.Object().Position(), position);
    EXPECT_EQ(clicked, "1");
}

TEST_F(ScrollTest, CodeCanEndADrag) {
    auto& view = MakeList("Horizontal");
    auto move = [&](float x) {
        finger.Move({x, 0});
        Frame();
        return view.Object().Position().x;
    };
    finger.Press({0, 0});
    Frame();
    float first = move(-50);
    EXPECT_EQ(move(-60), first - 10);
    view.SetEnabled(false);
    EXPECT_EQ(move(-70), first - 10);
    view.SetEnabled(true);
    EXPECT_EQ(move(-80), first - 10);

    finger.Release();
    Frame();
    finger.Press({0, 0});
    Frame();
    first = move(-50);
    view.Press(false);
    view.momentum = {};
    EXPECT_EQ(move(-90), first);
}

TEST_F(ScrollTest, TheWheelScrolls) {
    auto& view = MakeList();
    float start = view.Object().Position().y;
    Input::Add({.kind = InputEvent::Wheel, .point = {0, 50}, .wheel = -1});
    Settle();
    EXPECT_NEAR(view.Object().Position().y, start + 140, 10);

    // At an end, turning the wheel on doesn't move the content out of sight either.
    for (float notches : {-1.0f, 1.0f}) {
        for (int i = 0; i < 60; ++i) {
            Input::Add({.kind = InputEvent::Wheel, .point = {0, 50}, .wheel = notches});
            Frame();
            EXPECT_LT(std::max(Gap(view).x, Gap(view).y), 10);
        }
        Settle();
        EXPECT_NEAR(std::max(Gap(view).x, Gap(view).y), 0, 0.01f);
    }
}

TEST_F(ScrollTest, TheScrollBarShowsTheVisiblePart) {
    auto& made = Make(R"(
        <object>
            <scroll name="List" clip="100 400" bar="Bar"> <widget name="All" size="100 1600" at="0 -600"/> </scroll>
            <widget name="Bar" size="10 400"> <UIScrollBar/> <widget name="Foreground" size="10 10"/> </widget>
        </object>)");
    auto& view = *made.Child("List").Get<UIScrollView>();
    auto bar = [&] {
        Frame();
        auto& foreground = *made.Child("Bar/Foreground").Get<UIWidget>();
        return Vec2{foreground.Object().Position().y, foreground.Size().y};
    };
    EXPECT_EQ(bar(), (Vec2{150, 100}));
    view.MoveRelative({0, 1200});
    EXPECT_EQ(bar(), (Vec2{-150, 100}));
    made.Child("List/All").Get<UIWidget>()->SetHeight(300);
    made.Child("List/All").SetActive(false);
    bar();
    EXPECT_FALSE(made.Child("Bar").IsActive());
}

TEST_F(ScrollTest, AGridLeavesNoGapsForHiddenChildren) {
    struct Case {
        const char* grid;
        const char* places;
    } cases[] = {
        {R"(cell="10 20")", "0,0 10,0 20,0 30,0 "},
        {R"(cell="10 20" perLine="3")", "0,0 10,0 20,0 0,-20 "},
        {R"(cell="10 20" perLine="3" arrangement="Vertical")", "0,0 0,-20 0,-40 10,0 "},
        {R"(cell="10 20" pivot="0.5 0.5")", "-15,0 -5,0 5,0 15,0 "},
        {R"(cell="10 20" perLine="2" pivot="1 0")", "-10,20 0,20 -10,0 0,0 "},
    };
    for (auto& [grid, places] : cases) {
        auto& made = Make(fmt::format(
            R"(<grid {}> <object/> <object/> <object name="hidden" active="false"/> <object/> <object/> </grid>)",
            grid));
        std::string found;
        for (auto* child : made.Get<UIGrid>()->ChildList())
            found += fmt::format("{:g},{:g} ", child->Position().x, child->Position().y);
        EXPECT_EQ(found, places) << grid;
        Templates::Clear();
    }
}

TEST_F(ScrollTest, ASliderIsSetByCodeAndFinger) {
    auto& made = Make(R"(
        <slider value="0.5">
            <BoxCollider box="200 80"/>
            <sprite name="Foreground" size="200 20"/> <sprite name="Alert" size="200 20"/> <object name="Thumb"/>
        </slider>)");
    auto& slider = *made.Get<UISlider>();
    std::string values;
    slider.onChange.push_back({&owner, [&] {
                                   values += fmt::format("{:g} ", slider.Value());
                                   slider.SetValue(slider.Value());  // must not call the handler again
                               }});
    slider.SetValue(0.5f);
    slider.SetValue(2);
    slider.SetValue(NAN);
    finger.Drag({50, 10}, {-150, 0});
    finger.Tap({0, 30});
    EXPECT_EQ(values, "1 0 0.75 0 0.5 ");
    EXPECT_EQ(made.Child("Foreground").Get<UISprite>()->FillAmount(), 0.5f);
    EXPECT_EQ(made.Child("Thumb").Position(), Vec2{});
    slider.SetForeground(*made.Child("Alert").Get<UISprite>());
    slider.SetValue(0.25f);
    EXPECT_EQ(made.Child("Alert").Get<UISprite>()->FillAmount(), 0.25f);
}

TEST_F(ScrollTest, APartlyFilledGaugeKeepsItsEndCaps) {
    content.Write("Common/UI/gauge.svg", R"(
        <svg width="30" height="10" data-border="10 0 10 0">
            <path fill="#0000ff" d="M0,0H30V10H0Z"/> <path fill="#00ff00" d="M10,0H20V10H10Z"/>
        </svg>)");
    auto& gauge = *Make(R"(<sprite sprite="gauge" size="200 10" fill="0.5"/>)").Get<UISprite>();
    const Color end = Color::Hex(0x0000ff), middle = Color::Hex(0x00ff00), none = Color::Hex(0);
    auto colors = [] {
        const auto sheet = SavedSheet::OfWidgets();
        return std::vector{sheet.At({-95, 0}), sheet.At({-50, 0}), sheet.At({-5, 0}), sheet.At({5, 0}),
                           sheet.At({95, 0})};
    };
    EXPECT_EQ(colors(), (std::vector{end, middle, end, none, none}));
    gauge.SetFillFrom(UISprite::FillFrom::Right);
    EXPECT_EQ(colors(), (std::vector{none, none, none, end, end}));
    gauge.SetFillAmount(0);
    EXPECT_EQ(colors(), (std::vector{none, none, none, none, none}));
}

class WrapTest : public ScrollTest {
protected:
    UIWrapContent& MakeRows(const char* movement, int rows) {
        auto& made = Make(fmt::format(
            R"(<scroll movement="{}" clip="400 400"> <object name="Rows"> <UIWrapContent itemSize="100"/> </object> </scroll>)",
            movement));
        view = made.Get<UIScrollView>();
        auto& content = *made.Child("Rows").Get<UIWrapContent>();
        content.onMade = {&owner, [this](SceneObject& row) { row.Add<UIWidget>(), ++madeRows; }};
        content.onFill = {&owner, [this](SceneObject& row, int, int index) {
                              row.SetName(fmt::format("{}", index));
                              ++fills;
                          }};
        for (int i = 0; i < rows; ++i) content.Object().Create("new");
        return content;
    }
    // Returns the indices of the visible rows in order.
    std::string Seen() {
        std::map<float, std::string> rows;
        Rect region = view->Panel().WorldClip();
        for (auto* row : view->Object().Child("Rows").Children()) {
            Rect box = row->Get<UIWidget>()->WorldBounds();
            Vec2 place = box.Center();
            if (box.Overlaps(region) && box.max.y > region.min.y + 1 && box.min.y < region.max.y - 1 &&
                box.max.x > region.min.x + 1 && box.min.x < region.max.x - 1)
                rows[view->CanMoveVertically() ? -place.y : place.x] = row->Name();
        }
        std::string seen;
        for (auto& [place, name] : rows) seen += name + " ";
        return seen;
    }

    Ref<UIScrollView> view;
    int madeRows = 0, fills = 0;
};

TEST_F(WrapTest, TenThousandRowsCostAsMuchAsAFew) {
    auto& content = MakeRows("Vertical", 6);
    content.lowest = -9999;
    content.Rebuild();
    view->ResetPosition();
    Frame();
    EXPECT_EQ(Seen(), "0 -1 -2 -3 ");
    EXPECT_EQ(madeRows, 6);

    fills = 0;
    view->MoveRelative({0, 230});
    Frame();
    EXPECT_EQ(Seen(), "-2 -3 -4 -5 -6 ");
    EXPECT_LE(fills, 2);
    view->MoveRelative({0, 500000});
    Frame();
    EXPECT_EQ(Seen(), "-5002 -5003 -5004 -5005 -5006 ");
    EXPECT_LE(fills, 8);
    view->MoveRelative({0, 1e6});
    view->RestrictWithinBounds(true);
    Frame();
    EXPECT_EQ(Seen(), "-9996 -9997 -9998 -9999 ");

    // A shorter list reuses the same row objects.
    content.lowest = -6;
    content.Rebuild();
    view->RestrictWithinBounds(true);
    EXPECT_EQ(Seen(), "-3 -4 -5 -6 ");
    EXPECT_EQ(madeRows, 6);
    content.Object().DestroyChildren();
    content.Object().Create("new");
    content.Rebuild();
    EXPECT_EQ(madeRows, 7);
}

TEST_F(WrapTest, HorizontalRowsCountUpwardsAndSurplusOnesComeLast) {
    auto& content = MakeRows("Horizontal", 5);
    content.highest = 2;
    content.Rebuild();
    view->ResetPosition();
    Frame();
    EXPECT_EQ(Seen(), "0 1 2 3 ");
    EXPECT_EQ(fills, 5);
}

TEST_F(ScrollTest, TheNearestChildIsCentred) {
    auto& view = MakeList();
    auto& grid = view.Object().Child("Grid");
    auto& center = grid.Add<UICenterOnChild>();
    std::string centered;
    center.onCenter = {&owner, [&](SceneObject& child) { centered += child.Name(); }};
    finger.Drag({0, 0}, {0, 180}, 6);
    Settle();
    ASSERT_TRUE(center.CenteredObject());
    EXPECT_NEAR(center.CenteredObject()->WorldPosition().y, 0, 0.1f);
    EXPECT_GT(std::stoi(center.CenteredObject()->Name()), 3);  // it had momentum

    grid.Child("2").Create("Face").Add<UICenterOnClick>().OnClick();
    Settle();
    EXPECT_NEAR(grid.Child("2").WorldPosition().y, 0, 0.1f);
    EXPECT_EQ(centered.back(), '2');

    finger.Drag({0, -150}, {0, 1200}, 3);
    Settle();
    clicked = "";
    finger.Tap({0, 20});
    EXPECT_EQ(clicked, "9") << "the last one rests in the middle, too, and can be tapped";
}

}  // namespace
