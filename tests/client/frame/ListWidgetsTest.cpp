#include <map>
#include "client/frame/scrolling/ScrollItem.h"
#include "client/frame/scrolling/ScrollViewLayers.h"
#include "client/frame/scrolling/UIWrapContentReBase.h"
#include "client/frame/windows/PopupManager.h"
#include "engine/controls/UIScrollView.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/Template.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UIPanel.h"
#include "support/Finger.h"
#include "support/client/FrameFixture.h"

namespace {

// A list 1000 high, with rows 200 high whose labels say what they show.
class ListTest : public FrameFixture {
protected:
    ListTest() {
        Enter("Main");
        content.Write("Row.xml", "<label size='600 200'><BoxCollider/><UIDragScrollView/></label>");
        content.Write("List.xml", R"(
            <scroll clip="700 1000" depth="5">
                <object name="Rows">
                    <UIWrapContentReBase itemSize="200"/>
                    <ScaleOnCenterWrapContent grow="0.5" reach="2" across="100"/>
                </object>
            </scroll>)");
        list = &Templates::Get("List")->Make(SceneBase::CurrentRoot());
        rows = &list->Child("Rows");
        owner = &scene.Create("Owner").Add<Owner>();
    }

    struct Owner : Component {
        void Fill(SceneObject& row, int, int realIndex) {
            row.SetActive(-realIndex < count);
            row.Get<UILabel>()->SetText(std::to_string(-realIndex));
        }
        int count = 0;
    };

    void Show(int count) {
        owner->count = count;
        UIWrapContentReBase::SetupWrapContentItem(View(), *Templates::Get("Row"), count, {owner, &Owner::Fill});
        Frame();
    }
    UIScrollView& View() { return *list->Get<UIScrollView>(); }

    // Returns the texts of the rows from top to bottom.
    std::string Shown() {
        std::map<float, std::string> texts;
        for (auto* row : rows->Children())
            if (row->IsActive()) texts[-row->WorldPosition().y] = row->Get<UILabel>()->Text();
        std::string all;
        for (auto& [place, text] : texts) all += text + " ";
        return all;
    }

    Owner* owner;
    SceneObject *list, *rows;
};

TEST_F(ListTest, CreatesOnlyAsManyRowsAsAreVisible) {
    struct {
        int count;
        size_t rows;
        bool isScrolling;
        std::string shown;
    } cases[] = {{3, 5, false, "0 1 2 "}, {5, 6, true, "0 1 2 3 4 "}, {20, 7, true, "0 1 2 3 4 5 6 "}};
    for (auto& [count, rowCount, isScrolling, shown] : cases) {
        Show(count);
        EXPECT_EQ(rows->ChildCount(), rowCount);
        EXPECT_EQ(View().IsEnabled(), isScrolling);
        EXPECT_EQ(Shown(), shown);
        EXPECT_EQ(rows->ChildAt(0).WorldPosition().y, 400) << "the first row is at the top";
    }
    rows->Get<UIWrapContentReBase>()->itemSize = 0.1f;  // like a typo in a template
    Show(3);
    EXPECT_LT(rows->ChildCount(), 300u);
}

TEST_F(ListTest, RowsAreReusedAndAShorterListScrollsBackIntoView) {
    Show(5000);
    Finger().Drag({0, -400}, {0, 400}, 10);
    Frame(120);
    EXPECT_EQ(rows->ChildCount(), 7);
    EXPECT_GE(std::stoi(Shown()), 3);

    View().ResetPosition();
    View().MoveRelative({0, 900'000});
    Frame();
    EXPECT_NE(Shown().find("4500 4501 4502 4503 4504 "), std::string::npos) << Shown();
    Show(2);
    EXPECT_EQ(Shown(), "0 1 ");
    EXPECT_EQ(rows->ChildAt(0).WorldPosition().y, 400);
}

TEST_F(ListTest, TheMiddleRowIsTheLargestAndInFront) {
    Show(20);
    View().MoveRelative({0, 400});
    for (int again : {1, 2}) {
        Frame(2);
        for (auto* row : rows->Children()) {
            float growth = std::max(1 - std::abs(row->WorldPosition().y) / 400, 0.0f);
            EXPECT_NEAR(row->Scale().x, 1 + growth * 0.5f, 0.001f);
            EXPECT_NEAR(row->Position().x, growth * 50, 0.1f) << again;
            EXPECT_EQ(row->Get<UIPanel>()->Depth(), growth == 1 ? 7 : 6);
        }
        UIWrapContentReBase::UpdateWrapContentItem(View(), *Templates::Get("Row"), 20, {owner, &Owner::Fill});
    }
}

TEST_F(ListTest, TheBackgroundScrollsMoreSlowly) {
    auto& whole = SceneBase::CurrentRoot().Create("Whole").Add<UIWidget>();
    whole.SetSize({1000, 2000});
    auto& layer = SceneBase::CurrentRoot().Create("Layer");
    layer.Add<UIWidget>().SetSize({500, 500});
    ScrollViewLayers::Get(layer).Init(View(), whole, 0.4f);
    list->SetPosition({0, 100});
    Frame();
    EXPECT_FLOAT_EQ(layer.Position().y, 10);
    View().movement = UIScrollView::Movement::Custom;
    list->SetPosition({0, 200});
    Frame();
    EXPECT_FLOAT_EQ(layer.Position().y, 10);
}

class ScrollItemTest : public FrameFixture {
protected:
    ScrollItemTest() {
        Enter("Main");
        content.Write("Map.xml", R"(
            <panel clip="600 600">
                <object name="Map">
                    <BoxCollider box="1000 1000"/>
                    <ScrollItem target="Land" restrict="true"/>
                    <PinchZoomScrollItem/>
                    <widget name="Land" size="1000 1000"/>
                </object>
            </panel>)");
        map = &Templates::Get("Map")->Make(SceneBase::CurrentRoot()).Child("Map");
        item = map->Get<ScrollItem>();
        land = item->target.Get();
    }

    SceneObject *map, *land;
    ScrollItem* item;
};

TEST_F(ScrollItemTest, FollowsTheFingerCoastsAndStaysInItsPanel) {
    Finger finger;
    finger.Press({});
    Frame();
    finger.Move({10, 0});
    Frame();
    EXPECT_EQ(land->Position().x, 0) << "the first step only begins the drag";
    finger.Move({60.4f, 0});
    Frame();
    EXPECT_EQ(land->Position().x, 50);
    finger.Release();
    Frame(10);
    EXPECT_GT(land->Position().x, 60);
    Frame(300);
    float rest = land->Position().x;
    EXPECT_EQ(rest, std::round(rest));

    finger.Drag({-200, 0}, {250, 0}, 5);
    Frame(300);
    EXPECT_EQ(land->Position().x, 200) << "its edge stops at the panel's edge";

    item->scrollMomentum = {1, 0};
    item->OnScroll(1);
    Frame();
    EXPECT_NEAR(land->Position().x, 200, 1) << "it continues from where the spring left it";
}

TEST_F(ScrollItemTest, StillFillsItsPanelWhenScaledDown) {
    land->SetPosition({200, 0});
    Finger left{0}, right{1};
    for (float apart : {400, 390, 380, 370}) {
        auto touch = apart == 400 ? &Finger::Press : &Finger::Move;
        (left.*touch)({-apart / 2, 0});
        (right.*touch)({apart / 2, 0});
        Frame();
    }
    EXPECT_GT(land->World().Point({-500, 0}).x, -290);
    left.Release();
    right.Release();
    Frame(100);
    EXPECT_NEAR(land->World().Point({-500, 0}).x, -300, 1);
}

TEST_F(ScrollItemTest, WorksAgainAfterBeingHiddenDuringADrag) {
    Finger finger;
    finger.Press({});
    Frame();
    map->SetActive(false);
    finger.Cancel();
    Frame();
    map->SetActive(true);
    Finger(1).Drag({}, {100, 0}, 2);
    EXPECT_NE(land->Position().x, 0);
}

}  // namespace
