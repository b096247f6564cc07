#include "client/frame/screen/LetterBox.h"

#include "client/frame/screen/ResolutionAdapter.h"
#include "client/frame/windows/SceneDirector.h"
#include "engine/Screen.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/widgets/UIPanel.h"
#include "support/client/FrameFixture.h"

namespace {

class LetterBoxTest : public FrameFixture {
protected:
    // Enters a scene on a screen of this size.
    LetterBox& On(int width, int height) {
        Screen::Resize(width, height);
        SceneDirector::Instance().InitSceneDirector();
        Enter("Main");
        return *SceneDirector::GetLetterBox();
    }
};

TEST_F(LetterBoxTest, MeasuresTheScreenBeyondTheDesignSize) {
    struct {
        int width, height, size, activeSize, pixels;
        float aspect;
    } cases[] = {{720, 1280, 0, 0, 0, 1},
                 {1080, 1920, 0, 0, 0, 1},
                 {1080, 2340, 140, 1560, 210, 1420 / 1140.0f},
                 {1440, 3040, 120, 1520, 239, 1400 / 1160.0f},
                 {1536, 2048, 120, 960, 192, 4 / 3.0f},
                 {1920, 1080, 778, 2276, 656, 256 / 81.0f}};
    for (auto& screen : cases) {
        auto& letterBox = On(screen.width, screen.height);
        EXPECT_EQ(letterBox.GetLetterBoxSize(), screen.size) << screen.height;
        EXPECT_EQ(letterBox.GetLetterBoxActiveSize(), screen.activeSize) << screen.height;
        EXPECT_EQ(letterBox.GetLetterBoxSizeDevicePixel(), screen.pixels) << screen.height;
        EXPECT_FLOAT_EQ(letterBox.GetUIAspect(), screen.aspect) << screen.height;
        EXPECT_EQ(letterBox.IsVertical(), screen.height > screen.width * 2) << screen.height;
        EXPECT_EQ(letterBox.IsHorizontal(), screen.width * 16 > screen.height * 9) << screen.height;
    }
}

TEST_F(LetterBoxTest, ElementsMoveToTheEdgeOfTheScreen) {
    content.Write("Bar.xml", R"(<object>
        <object name="Fixed" at="300 500"> <ResolutionPosition/> </object>
        <object name="Left" at="-300 0"> <ResolutionPosition type="Normal"/> </object>
        <object name="Free" at="300 500"> <ResolutionPosition type="Normal" fixX="false" fixY="false"/> </object>
        <panel name="List" clip="700 1000"> <ResolutionClipSize/> </panel> </object>)");
    struct {
        int width, height;
        Vec2 fixed, left, free, list;
    } cases[] = {{720, 1280, {300, 500}, {-300, 0}, {300, 500}, {700, 1000}},
                 {1536, 2048, {420, 500}, {-420, 0}, {400, 500}, {940, 1000}},
                 {1440, 3040, {300, 500}, {-300, 0}, {300, 500 * 1400 / 1160.0f}, {700, 1240}}};
    auto check = [&](auto& screen, SceneObject& bar) {
        EXPECT_EQ(bar.Child("Fixed").Position(), screen.fixed);
        EXPECT_EQ(bar.Child("Left").Position(), screen.left);
        EXPECT_LT((bar.Child("Free").Position() - screen.free).Length(), 0.01f);
        EXPECT_EQ(bar.Child("List").Get<UIPanel>()->ClipSize(), screen.list);
    };
    for (auto& screen : cases) {
        On(screen.width, screen.height);
        SceneObject& bar = Templates::Get("Bar")->Make(Scenes::Current());
        check(screen, bar);
        for (auto& other : cases) {
            Screen::Resize(other.width, other.height);
            Frame();
            check(other, bar);
        }
    }
}

TEST_F(LetterBoxTest, AMapScrolledToItsEndStillFillsEveryWindowShape) {
    content.Write("Map.xml", R"(<scroll clip="720 1280" movement="Unrestricted"> <ResolutionClipSize/>
        <widget size="2400 4000"/> </scroll>)");
    On(720, 1280);
    auto& map = *Templates::Get("Map")->Make(Scenes::Current()).Get<UIScrollView>();
    for (auto [width, height] : {std::pair{1440, 3040}, {720, 1280}, {1536, 2048}, {1080, 2400}}) {
        map.MoveRelative({900, 1500});
        map.RestrictWithinBounds(true);
        Screen::Resize(width, height);
        Frame();
        EXPECT_EQ(map.Panel().ConstrainOffset(map.Bounds()), Vec2()) << height;
    }
}

TEST_F(LetterBoxTest, AMapNarrowerThanTheWindowIsCentred) {
    content.Write("Map.xml", R"(<scroll clip="720 1280" movement="Unrestricted"> <ResolutionClipSize/>
        <widget size="1100 4000"/> </scroll>)");
    On(720, 1280);
    auto& map = *Templates::Get("Map")->Make(Scenes::Current()).Get<UIScrollView>();
    map.MoveRelative({190, 500});
    Screen::Resize(1600, 900);
    Frame();
    EXPECT_EQ(map.Object().Position(), Vec2(0, 500));
}

TEST_F(LetterBoxTest, ABarLockedToItsPopupFollowsOnlyTheScreenWidth) {
    content.Write("Bar.xml", R"(<object at="300 500"> <ResolutionPosition type="Normal"/> </object>)");
    On(720, 1280);
    ResolutionAdapter::_lock = true;
    SceneObject& bar = Templates::Get("Bar")->Make(Scenes::Current());
    ResolutionAdapter::_lock = false;
    Screen::Resize(1440, 3040);
    Frame();
    EXPECT_EQ(bar.Position(), (Vec2{300, 500}));
    Screen::Resize(1536, 2048);
    Frame();
    EXPECT_EQ(bar.Position(), (Vec2{420, 500}));
}

}  // namespace
