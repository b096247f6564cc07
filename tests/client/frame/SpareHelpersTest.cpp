#include "client/core/Option.h"
#include "client/frame/spare/AspectRatio43Converter.h"
#include "client/frame/spare/CameraFacingBillboard.h"
#include "client/frame/spare/CycleAnimation.h"
#include "client/frame/spare/DrawFPS.h"
#include "client/frame/spare/InstanceInput.h"
#include "client/frame/spare/MultiScaleCamera.h"
#include "client/frame/spare/ScaleOnCenter.h"
#include "client/frame/spare/SlideTouchInput.h"
#include "client/frame/spare/TownPerspective.h"
#include "client/frame/spare/TweenAxisRotation.h"
#include "engine/Screen.h"
#include "engine/controls/UIInput.h"
#include "engine/device/Device.h"
#include "engine/drawing/Texture.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/Template.h"
#include "engine/text/Font.h"
#include "engine/text/TextBlock.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "support/Finger.h"
#include "support/client/FrameFixture.h"

namespace {

// Components that templates may use, but the game itself doesn't.
TEST_F(FrameFixture, ComponentsUsedOnlyByTemplatesWork) {
    Enter("Main");
    SceneObject& root = SceneBase::CurrentRoot();

    auto& row = root.Create("Row");
    row.Add<UIGrid>();
    for (auto name : {"A", "B", "C"}) row.Create(name);
    row.Add<CycleAnimation>();
    Frame(6 * 60 + 10);
    EXPECT_EQ(row.ChildAt(2).Name(), "A");
    EXPECT_EQ(row.Position().x, 0);

    content.Write("Cells.xml", R"(
        <scroll clip="300 300" movement="Horizontal">
            <grid name="Grid" cell="100 100"><ScaleOnCenter grow="0.5" reach="2"/>
                <widget name="A"/><widget name="B"/><widget name="C"/></grid>
        </scroll>)");
    auto& cells = Templates::Get("Cells")->Make(root).Child("Grid");
    ScaleOnCenter::UpdateScaleOnCenter(cells, true);
    Frame();
    EXPECT_EQ(cells.Child("A").WorldPosition().x, 0);
    EXPECT_FLOAT_EQ(cells.Child("A").Scale().x, 1.5f);
    EXPECT_FLOAT_EQ(cells.Child("B").Scale().x, 1.25f);

    auto& town = root.Create("Town");
    town.Create("House").Add<UISprite>().SetSize({1234, 100});
    auto& layer = town.Add<TownPerspective>();
    auto& ground = root.Create("Ground");
    ground.Add<BoxCollider>().SetSize({1320, 100});
    ground.SetPosition({-300, 0});
    layer.SetTarget(ground);
    Frame();
    EXPECT_EQ(town.Position().x, -250) << "it has moved through half of its range, like the ground";

    std::string slides;
    auto& slide = SlideTouchInput::Add(root);
    slide.SetDelegate({&slide, [&](SceneObject&, bool isToTheRight) { slides += isToTheRight ? "right " : "left "; }});
    Finger().Drag({}, {-140, 0}, 3);
    EXPECT_EQ(slides, "");
    Finger().Drag({}, {-300, 0}, 3);
    Finger().Drag({}, {300, 0}, 3);
    EXPECT_EQ(slides, "left right ");

    Device::Start({.dataFolder = content.path, .isEditor = true, .isOffscreen = true});
    slides.clear();
    Input::Add({.kind = InputEvent::Wheel, .wheel = -1});
    Frame(4);
    Input::Add({.kind = InputEvent::KeyDown, .key = Key::W});
    Frame();
    EXPECT_EQ(slides, "right left ") << "in the editor, the wheel and keys work too";
    Device::Start({.dataFolder = content.path, .isOffscreen = true});

    InstanceInput::Instance().Select();
    EXPECT_TRUE(InstanceInput::Instance().GetInput().IsSelected());

    auto& wide = root.Create("Wide");
    wide.SetPosition({0, -100});
    wide.Add<AspectRatio43Converter>();
    EXPECT_FLOAT_EQ(wide.Scale().y, 1.4375f);
    EXPECT_FLOAT_EQ(wide.Position().y, 180);
}

TEST_F(FrameFixture, ContentCanBeDraggedByItsPartsAndItsLayersFollow) {
    Enter("Main");
    content.Write("Map.xml", R"(
        <panel clip="600 600">
            <object name="Map">
                <ScrollItem target="Land" momentum="0"/>
                <object name="Hills"><ScrollItemLayers/><widget size="500 100"/></object>
                <widget name="Land" size="1000 1000"><BoxCollider box="1000 1000"/>
                    <widget name="House" size="100 100" depth="2"><BoxCollider/><DragScrollItem/></widget>
                    <widget name="Barn" at="0 200" size="100 100" depth="2"><BoxCollider/><DragScrollItem/></widget>
                </widget>
            </object>
        </panel>)");
    auto& map = Templates::Get("Map")->Make(SceneBase::CurrentRoot()).Child("Map");
    SceneObject& land = map.Child("Land");
    Finger finger;
    finger.Press({});
    Frame();
    for (float x : {10.0f, 70.0f}) finger.Move({x, 0}), Frame();
    EXPECT_EQ(land.Position().x, 60) << "the first step only begins the drag";
    EXPECT_FLOAT_EQ(map.Child("Hills").Position().x, 33) << "it is half as wide, so it moves about half as far";

    land.Child("House").Destroy();
    Frame();
    finger.Cancel();
    Finger(1).Drag({60, 200}, {160, 200}, 2);
    EXPECT_EQ(land.Position().x, 110) << "the next finger can drag it";
}

TEST_F(FrameFixture, LabelsCanHaveAnotherSizeInJapaneseAndShowTheFrameRate) {
    Enter("Main");
    content.Write("Name.xml", R"(<label font="hint"><JapaneseFontSize size="31"/></label>)");
    for (auto language : {SupportLanguage::Language::Korean, SupportLanguage::Language::Japanese}) {
        Option::SetLanguage(language);
        const auto& label = Templates::Get("Name")->Make(SceneBase::CurrentRoot()).Need<UILabel>();
        EXPECT_EQ(label.FontSize() == 31, language == SupportLanguage::Language::Japanese);
    }
    Option::DeleteAll();

    auto& rate = SceneBase::CurrentRoot().Create("Rate");
    rate.Add<DrawFPS>();
    Frame(70);
    EXPECT_EQ(rate.Need<UILabel>().Text(), "FPS : 60");
}

TEST_F(FrameFixture, TemplatesCanScaleAndRotateTheirContent) {
    Enter("Main");
    SceneObject& root = SceneBase::CurrentRoot();
    SceneObject& lens = root.Create("Lens");
    auto& camera = lens.Add<MultiScaleCamera>();
    camera.desiredWidth = 1440;
    camera.desiredHeight = 2560;
    camera.scalePolicy = MultiScaleCamera::ScalePolicy::EXACT_FIT;
    camera.Set2();
    EXPECT_EQ(lens.Scale(), Vec2(0.5f, 0.5f));
    camera.Set();
    EXPECT_FLOAT_EQ(lens.Scale().y, 640);

    SceneObject &wheel = root.Create("Wheel"), &cabin = wheel.Create("Cabin");
    wheel.SetAngle(90);
    auto& billboard = cabin.Add<CameraFacingBillboard>();
    for (float front : {1.0f, -1.0f}) {
        billboard.direction = {0, 0, front};
        Frame();
        EXPECT_NEAR(cabin.World().up.y, 1, 1e-5f) << "stays upright";
    }

    SceneObject& needle = root.Create("Needle");
    auto& turn = needle.Add<TweenAxisRotation>();
    turn.to = {0, 0, 100};
    turn.easing = Easing::Back;
    for (int i = 0; i < 70; ++i) {
        Frame();
        EXPECT_LE(needle.Angles().z, 100);
    }
    EXPECT_EQ(needle.Angles().z, 100);
}

// The Chinese font draws this character a little differently from the others.
TEST_F(FrameFixture, ALabelCanKeepItsFont) {
    Enter("Main");
    content.Write("Marked.xml", R"(<label text="骨"><IgnoreFontChange/></label>)");
    content.Write("Plain.xml", R"(<label text="骨"/>)");
    auto pixels = [&](const char* name, std::string_view font) {
        Font::Prefer(font);
        const auto& label = Templates::Get(name)->Make(SceneBase::CurrentRoot()).Need<UILabel>();
        TextBlock block;
        block.SetText(label.Text());
        block.SetStyle(label.Style());
        const Texture& picture = *block.Raster(4).texture;
        return std::vector(picture.Row(0), picture.Row(0) + picture.Width() * picture.Height());
    };
    const auto usual = pixels("Plain", "");
    EXPECT_NE(pixels("Plain", "SimpleChineseFont"), usual);
    EXPECT_EQ(pixels("Marked", "SimpleChineseFont"), usual);
    Font::Prefer("");
}

}  // namespace
