#include "client/core/Option.h"
#include "client/frame/scrolling/MapCamera.h"
#include "client/frame/scrolling/PinchZoom.h"
#include "client/frame/scrolling/PinchZoom3D.h"
#include "client/frame/scrolling/PinchZoomScrollItem.h"
#include "client/frame/windows/MsgBox.h"
#include "engine/Screen.h"
#include "engine/controls/UIScrollView.h"
#include "engine/device/Preferences.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/Template.h"
#include "engine/widgets/UIPanel.h"
#include "support/Finger.h"
#include "support/client/FrameFixture.h"

namespace {

class PinchTest : public FrameFixture {
protected:
    PinchTest() {
        Screen::Resize(720, 1280);  // touches are measured in pixels
        Enter("Main");
        content.Write("Map.xml", R"(
            <object>
                <MapCamera/>
                <scroll name="Stage" clip="720 1280" movement="Unrestricted">
                    <ResolutionClipSize/><widget size="1440 1920"/></scroll>
            </object>)");
        map = &Templates::Get("Map")->Make(SceneBase::CurrentRoot());
        view = map->Child("Stage").Get<UIScrollView>();
    }

    void Press(float apart = 400) {
        left.Press({-apart / 2, 0});
        right.Press({apart / 2, 0});
        Frame();
    }
    void Spread(float apart) {
        left.Move({-apart / 2, 0});
        right.Move({apart / 2, 0});
        Frame();
    }
    void Release() {
        right.Release();
        Frame();
        left.Release();
        Frame();
    }

    Finger left{0}, right{1};
    SceneObject* map;
    UIScrollView* view;
};

TEST_F(PinchTest, ZoomsTheFieldWithinLimitsAndRemembersTheZoom) {
    auto stored = [] { return Option::GetOption(Option::OptionType::BattleStagePinchScale, 0.0f); };
    auto& zoom = map->Add<PinchZoom>();
    zoom.InitPinchZoom(0.8f, 0.5f, 0.8f, view);
    zoom.Changefactor(0.002f);
    Press();
    Spread(450);
    EXPECT_FLOAT_EQ(zoom._curScale, 0.8f);
    EXPECT_FLOAT_EQ(stored(), 1);
    EXPECT_TRUE(zoom.IsScaling());
    EXPECT_FALSE(view->IsEnabled());
    Spread(350);
    EXPECT_FLOAT_EQ(zoom._curScale, 0.6f);
    EXPECT_FLOAT_EQ(stored(), 0.75f);

    // If a window opens during the pinch, the zoom stops, but releasing the fingers still ends the pinch.
    auto box = MsgBox::Instance().Show(MsgBox::MsgBox_One, "");
    Spread(300);
    EXPECT_FLOAT_EQ(zoom._curScale, 0.6f);
    Release();
    EXPECT_FALSE(zoom.IsScaling());
    EXPECT_TRUE(view->IsEnabled());

    MsgBox::Instance().Close(box);
    view->MoveRelative({500, 0});
    Press();
    Spread(500);
    Release();
    Frame(60);
    EXPECT_NEAR(view->Object().World().Point({-720, 0}).x, -360, 1) << "it springs back from beyond its end";

    Press();
    Spread(390);
    EXPECT_FALSE(view->IsEnabled());
    zoom.SetEnabled(false);
    EXPECT_TRUE(view->IsEnabled());
}

TEST_F(PinchTest, AZoomedMapStillScrollsToItsEnds) {
    auto& zoom = map->Add<PinchZoom3D>();
    zoom.Init(*map->Get<MapCamera>(), view);
    zoom.ChangeValue(15, 45);
    EXPECT_EQ(map->Scale().x, 1);
    int clicks = 0;
    SceneObject& stage = view->Object().Create("1");
    stage.Add<BoxCollider>().SetSize({400, 400});
    stage.Get<BoxCollider>()->onClick = {&zoom, [&] { ++clicks; }};
    left.Tap({});
    EXPECT_EQ(clicks, 1);
    Press(100);
    Spread(700);
    EXPECT_FLOAT_EQ(zoom._fieldOfView, 15);
    EXPECT_NEAR(map->Scale().x, 3.146f, 0.001f);
    EXPECT_NEAR(view->Panel().WorldClip().Size().x, 720, 0.1f);
    Release();
    EXPECT_EQ(clicks, 1) << "a pinch on a stage isn't a click";
    view->MoveRelative({-5000, 0});
    view->RestrictWithinBounds(true);
    EXPECT_NEAR(view->Object().World().Point({720, 0}).x, 360, 0.1f);
    Press(700);
    Spread(10);
    EXPECT_FLOAT_EQ(zoom._fieldOfView, 45);
    EXPECT_NEAR(view->Object().World().Point({720, 0}).x, 360, 0.1f) << "nothing is seen beyond the edge";
}

TEST_F(PinchTest, AZoomedMapStillFillsATallScreen) {
    for (int height : {1520, 1440}) {
        Screen::Resize(720, height);
        Frame();
        EXPECT_NEAR(view->Panel().WorldClip().Size().y, height, 0.1f);
        map->Get<MapCamera>()->SetFieldOfView(30);
        EXPECT_NEAR(view->Panel().WorldClip().Size().y, height, 0.1f);
    }
}

TEST_F(PinchTest, ScalesContentStepByStep) {
    auto& zoom = map->Add<PinchZoomScrollItem>();
    map->SetScale(0.9f);
    Press();
    Spread(401);
    EXPECT_FLOAT_EQ(map->Scale().x, 0.98f);
    Spread(600);
    EXPECT_FLOAT_EQ(map->Scale().x, 1);
    Spread(100);
    EXPECT_FLOAT_EQ(map->Scale().x, 0.92f);
    EXPECT_TRUE(zoom.IsScaling());
}

}  // namespace
