#include <SDL_events.h>
#include <fmt/format.h>

#include "engine/EngineComponents.h"
#include "engine/controls/UIButton.h"
#include "engine/device/Device.h"
#include "engine/drawing/Canvas.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/HitTest.h"
#include "engine/input/TouchMessages.h"
#include "engine/input/Touches.h"
#include "engine/input/WindowInput.h"
#include "engine/objects/Template.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"
#include "support/EngineFixture.h"
#include "support/Finger.h"

namespace {

using Notes = std::vector<std::string>;

// Records the touch messages that it gets.
class Touched : public Component {
public:
    void OnPress(bool isPressed) override { notes.push_back(Name() + (isPressed ? " pressed" : " released")); }
    void OnDrag(Vec2 way) override { notes.push_back(fmt::format("{} dragged {:g} {:g}", Name(), way.x, way.y)); }
    void OnClick() override { notes.push_back(Name() + " clicked"); }
    void OnScroll(float notches) override { notes.push_back(fmt::format("{} scrolled {:g}", Name(), notches)); }

    static Notes Taken() { return std::exchange(notes, {}); }

    static inline Notes notes;
};

class TouchTest : public EngineFixture {
protected:
    TouchTest() {
        RegisterEngineComponents();
        ComponentTypes::Add<Touched>();
        ComponentTypes::AddTag("touched", {"UIWidget", "BoxCollider", "Touched"});
        Touched::Taken();
    }

    SceneObject& Make(const char* xml) {
        content.Write("Scene.xml", xml);
        return Templates::Get("Scene")->Make(scene);
    }
    static std::string At(Vec2 point) {
        auto* hit = HitTest::At(point);
        return hit ? hit->Name() : "";
    }

    TestContent content;
    Finger finger;
};

// Returns the touches as a frame sees them: id, first letter of the phase, and movement in pixels.
std::string Seen() {
    std::string seen;
    for (auto& touch : Touches::All())
        seen += fmt::format("{}{}{:g},{:g} ", touch.id, "BMSEC"[touch.phase], touch.delta.x, touch.delta.y);
    return seen;
}

// The release may go to another window, so the touch has to end when the window loses the focus.
TEST_F(TouchTest, LosingTheWindowFocusCancelsTheTouch) {
    Canvas canvas(720, 1280);
    WindowInput window(canvas);
    auto take = [&](Uint32 type) {
        SDL_Event event{.type = type};
        if (type == SDL_WINDOWEVENT)
            event.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
        else if (type == SDL_MOUSEMOTION)
            event.motion.x = 10;
        else
            event.button.button = SDL_BUTTON_LEFT;
        window.Take(event);
        Frame();
        return Seen();
    };
    std::string seen;
    for (int i = 0; i < 2; ++i)
        for (Uint32 type : {SDL_MOUSEBUTTONDOWN, SDL_WINDOWEVENT, SDL_MOUSEMOTION}) seen += take(type);
    EXPECT_EQ(seen, "0B0,0 0C0,0 0B0,0 0C0,0 ");
}

// The system may never report that the fingers were released.
TEST_F(TouchTest, PressingAMouseButtonCancelsFingerTouches) {
    Canvas canvas(720, 1280);
    WindowInput window(canvas);
    std::string seen;
    for (Uint32 type : {SDL_FINGERDOWN, SDL_MOUSEBUTTONDOWN, SDL_FIRSTEVENT, SDL_MOUSEBUTTONUP, SDL_FINGERDOWN}) {
        SDL_Event event{.type = type};
        if (type != SDL_FINGERDOWN) event.button.button = SDL_BUTTON_LEFT;
        window.Take(event);
        Frame();
        seen += Seen();
    }
    EXPECT_EQ(seen, "0B0,0 0C0,0 0B0,0 0E0,0 0B0,0 ");
}

TEST_F(TouchTest, EveryFrameSeesEachTouchInOnePhase) {
    Device::SetScreenSize(1440, 2600);
    Finger second(1);
    finger.Press({0, 0});
    finger.Move({10, 5});
    finger.Release();
    finger.Press({0, 0});  // all within one frame
    second.Press({100, 0});
    std::vector<std::string> frames;
    for (int i = 0; i < 6; ++i) {
        Frame();
        frames.push_back(Seen());
    }
    EXPECT_EQ(frames, (Notes{"0B0,0 ", "0E20,10 ", "0B0,0 1B0,0 ", "0S0,0 1S0,0 ", "0S0,0 1S0,0 ", "0S0,0 1S0,0 "}));
    EXPECT_EQ(Touches::All()[1].position, (Vec2{920, 1300}));
    finger.Cancel();
    Frame();
    EXPECT_EQ(Seen(), "0C0,0 1S0,0 ");
    Frame();
    EXPECT_EQ(Seen(), "1S0,0 ");
}

TEST_F(TouchTest, TheWheelActsAsAPinchThatPressesNothing) {
    Make(R"(<touched name="a" size="2000 2000"/>)");
    Input::Add({.kind = InputEvent::Wheel, .point = {30, 40}, .wheel = -2});
    finger.Press({0, 0});
    std::vector<float> widths;
    for (int i = 0; i < 3; ++i) {
        Frame();
        ASSERT_EQ(Touches::All().size(), 2u);
        widths.push_back(Touches::All()[1].point.x - Touches::All()[0].point.x);
    }
    EXPECT_LT(widths[1], widths[0]);
    EXPECT_EQ(widths[2], widths[1]);
    EXPECT_EQ(Touches::All()[1].phase, Touch::Ended);
    EXPECT_EQ(Touched::Taken(), (Notes{"a scrolled -2"}));
    Frame();
    EXPECT_EQ(Seen(), "0B0,0 ");
    EXPECT_EQ(Touched::Taken(), (Notes{"a pressed"}));
}

TEST_F(TouchTest, AContinuouslyTurnedWheelKeepsPinching) {
    int moved = 0;
    for (int i = 0; i < 60; ++i) {
        Input::Add({.kind = InputEvent::Wheel, .wheel = -1});
        Frame();
        moved += Touches::All()[0].phase == Touch::Moved;
    }
    EXPECT_GT(moved, 30);
}

TEST_F(TouchTest, TheTopmostColliderIsHit) {
    auto& made = Make(R"(
        <object>
            <panel name="popup" depth="5">
                <BoxCollider box="700 700"/>
                <touched name="low" at="0 0" size="100 100" depth="1"/>
                <touched name="high" at="50 0" size="100 100" depth="2"/>
                <object name="bare" at="-100 0"> <BoxCollider box="100 100"/> <widget name="face" depth="1"/> </object>
                <widget name="cover" depth="9" size="700 700"/>
            </panel>
            <panel name="empty" depth="6"> <BoxCollider box="20 700" boxCenter="300 0"/> </panel>
            <panel name="list" depth="7" at="0 200" clip="100 100"> <touched name="row" size="400 100"/> </panel>
            <touched name="scene" size="720 1280" depth="50"/>
        </object>)");
    struct Case {
        Vec2 point;
        const char* name;
    } cases[] = {
        {{-40, 0}, "low"},   {{20, 0}, "high"},  {{-100, 0}, "bare"},  {{0, 300}, "popup"},
        {{300, 0}, "empty"}, {{40, 200}, "row"}, {{90, 200}, "popup"},  // clipped away
        {{0, 600}, "scene"}, {{0, 700}, ""},
    };
    for (auto& [point, name] : cases) EXPECT_EQ(At(point), name) << point.x << " " << point.y;

    made.Child("popup/high").SetActive(false);
    made.Child("list/row").Get<BoxCollider>()->SetEnabled(false);
    EXPECT_EQ(At({20, 0}), "low");
    EXPECT_EQ(At({40, 200}), "popup");
    made.Child("popup").SetAngle(45);
    EXPECT_EQ(At({0, 450}), "popup");
    EXPECT_EQ(HitTest::At({0, 0})->Object().Path(), "object/popup/low");
}

TEST_F(TouchTest, ASmallWidgetIsBigEnoughForAFinger) {
    auto& made = Make(R"(<touched size="20 100" pivot="0 0.5"/>)");
    EXPECT_EQ(made.Get<BoxCollider>()->WorldBounds(), (Rect{{-26, -50}, {46, 50}}));
    made.Get<BoxCollider>()->SetSize({10, 10});
    made.Get<BoxCollider>()->SetCenter({});
    EXPECT_EQ(made.Get<BoxCollider>()->WorldBounds(), (Rect{{-5, -5}, {5, 5}}));
}

TEST_F(TouchTest, ABoxOverlapsTheTriggersItTouches) {
    auto& made = Make(R"(
        <object>
            <object name="Card"> <BoxCollider box="80 80"/> </object>
            <object name="Slot1" at="90 0"> <BoxCollider box="100 100" trigger="true"/> </object>
            <object name="Slot2" at="200 0"> <BoxCollider box="100 100" trigger="true"/> </object>
            <object name="Wall"> <BoxCollider box="100 100"/> </object>
        </object>)");
    auto& card = *made.Child("Card").Get<BoxCollider>();
    auto under = [&] {
        std::string names;
        for (auto* trigger : card.OverlappedTriggers()) names += trigger->Name() + " ";
        return names;
    };
    EXPECT_EQ(under(), "Slot1 ");  // touching counts as overlapping
    card.Object().SetPosition({145, 0});
    EXPECT_EQ(under(), "Slot1 Slot2 ");
    card.Object().SetPosition({0, 91});
    EXPECT_EQ(under(), "");
}

TEST_F(TouchTest, AClickNeedsPressAndReleaseOnTheSameObject) {
    Make(R"(<object> <touched name="a" at="-100 0"/> <touched name="b" at="100 0"/> </object>)");
    finger.Tap({-100, 0});
    EXPECT_EQ(Touched::Taken(), (Notes{"a pressed", "a released", "a clicked"}));
    finger.Drag({-100, 0}, {100, 10});
    EXPECT_EQ(Touched::Taken(), (Notes{"a pressed", "a dragged 200 10", "a released"}));
    finger.Press({100, 0});
    finger.Cancel();
    Frame(3);
    EXPECT_EQ(Touched::Taken(), (Notes{"b pressed", "b released"}));
}

TEST_F(TouchTest, OnlyOneFingerAtATimeReachesTheWidgets) {
    Make(R"(<object> <touched name="a" at="-100 0"/> <touched name="b" at="100 0"/> </object>)");
    Finger second(1);
    finger.Press({-100, 0});
    second.Tap({100, 0});
    finger.Release();
    Frame();
    EXPECT_EQ(Touched::Taken(), (Notes{"a pressed", "a released", "a clicked"}));
    second.Tap({100, 0});
    EXPECT_EQ(Touched::Taken(), (Notes{"b pressed", "b released", "b clicked"}));
    EXPECT_EQ(TouchMessages::CurrentTouch(), 1);
}

TEST_F(TouchTest, AHandlerCanCancelTheClick) {
    struct Careful : Component {
        void OnPress(bool) override { TouchMessages::CancelClickWhenMoved(); }
    };
    auto& made = Make(R"(<touched name="a" size="400 400"/>)");
    made.Add<Careful>();
    auto clicks = [] {
        auto notes = Touched::Taken();
        return std::count(notes.begin(), notes.end(), "a clicked");
    };
    finger.Drag({0, 0}, {10, 0});
    EXPECT_EQ(clicks(), 1);
    finger.Press({0, 0});
    Frame();
    finger.Move({30, 0});
    Frame();
    finger.Move({0, 0});
    finger.Release();
    Frame();
    EXPECT_EQ(clicks(), 0);
    finger.Press({0, 0});
    Frame();
    TouchMessages::CancelClick();
    finger.Release();
    Frame();
    EXPECT_EQ(clicks(), 0);
}

TEST_F(TouchTest, RemovingATouchedObjectIsHarmless) {
    struct Case {
        const char* name;
        std::function<void(SceneObject&)> go;
        Notes notes;
    } cases[] = {
        {"destroyed", [](SceneObject& object) { object.Destroy(); }, {}},
        {"hidden", [](SceneObject& object) { object.SetActive(false); }, {"a released"}},
        {"no collider",
         [](SceneObject& object) { object.Get<BoxCollider>()->Remove(); },
         {"a dragged 5 0", "a released"}},
    };
    for (auto& [name, go, notes] : cases) {
        scene.DestroyChildren();
        auto& made = Make(R"(<object> <touched name="a"/> </object>)");
        finger.Press({0, 0});
        Frame();
        EXPECT_EQ(Touched::Taken(), (Notes{"a pressed"}));
        go(made.Child("a"));
        finger.Move({5, 0});
        finger.Release();
        Frame();
        EXPECT_EQ(Touched::Taken(), notes) << name;
    }
}

TEST_F(TouchTest, PressedAndReleasedKeysAreReportedForOneFrame) {
    Input::Add({.kind = InputEvent::KeyDown, .key = Key::Back});
    Frame();
    EXPECT_TRUE(Input::IsPressed(Key::Back));
    EXPECT_FALSE(Input::IsReleased(Key::Back));
    Input::Add({.kind = InputEvent::KeyUp, .key = Key::Back});
    Frame();
    EXPECT_TRUE(Input::IsReleased(Key::Back));
    Frame();
    EXPECT_FALSE(Input::IsReleased(Key::Back));
}

class ButtonTest : public TouchTest {
protected:
    ButtonTest() {
        for (auto* name : {"amber", "amber_pressed", "cancel"})
            content.Write(fmt::format("Common/UI/button_{}.svg", name), R"(<svg width="100" height="80"/>)");
    }
    static std::string Shown(UIButton& button) {
        return fmt::format("{} {}", EnumName(button.GetState()), button.Object().Get<UISprite>()->SpriteName());
    }
};

TEST_F(ButtonTest, TheSpriteFollowsTheButtonsState) {
    auto& made = Make(R"(<button sprite="button_amber" size="200 80"> <widget name="Label" at="0 2"/> </button>)");
    auto& button = *made.Get<UIButton>();
    auto& label = made.Child("Label");
    EXPECT_EQ(Shown(button), "Normal button_amber");
    finger.Press({90, 0});
    Frame();
    EXPECT_EQ(Shown(button), "Pressed button_amber_pressed");
    EXPECT_EQ(label.Position().y, -2);
    finger.Move({110, 0});
    Frame();
    EXPECT_EQ(Shown(button), "Normal button_amber");
    EXPECT_EQ(label.Position().y, 2);
    finger.Move({80, 0});
    Frame();
    EXPECT_EQ(Shown(button), "Pressed button_amber_pressed");
    made.SetActive(false);
    EXPECT_EQ(Shown(button), "Normal button_amber");
    finger.Release();
    Frame();
    button.SetEnabled(false);
    made.SetActive(true);
    EXPECT_EQ(Shown(button), "Disabled button_cancel");
    button.SetEnabled(true);
    EXPECT_EQ(Shown(button), "Normal button_amber");
    button.SetNormalSprite("button_cancel");
    EXPECT_EQ(Shown(button), "Normal button_cancel");
}

TEST_F(ButtonTest, TheTextIsPaleOnADisabledButton) {
    auto& made = Make(R"(
        <button sprite="button_amber">
            <label name="Name" color="#5a2230"/> <label name="Price" color="#5a2230"/> <widget name="Other" color="#5a2230"/>
        </button>)");
    auto color = [&](const char* name) { return made.Child(name).Get<UIWidget>()->Tint(); };
    const Color ink = color("Name"), red = Color::Hex(0xc42a36);
    made.Get<UIButton>()->SetEnabled(false);
    EXPECT_NE(color("Name"), ink);
    EXPECT_EQ(color("Other"), ink);
    made.Child("Price").Get<UIWidget>()->SetColor(red);
    made.Get<UIButton>()->SetEnabled(true);
    EXPECT_EQ(color("Name"), ink);
    EXPECT_EQ(color("Price"), red);
}

TEST_F(ButtonTest, ItCallsItsHandlersInOrderUnlessDisabled) {
    auto& button = *Make(R"(<button sprite="button_amber" size="200 80"/>)").Get<UIButton>();
    auto& owner = scene.Create("owner").Add<Component>();
    std::string calls;
    auto add = [&](const char* name) {
        button.onClick.push_back({&owner, [&calls, name](UIButton& from) { calls += name + from.Name() + " "; }});
    };
    add("first ");
    button.onClick.push_back({&owner, [](UIButton& from) { from.onClick.pop_back(); }});
    add("last ");
    finger.Tap({0, 0});
    EXPECT_EQ(calls, "first button last button ");
    EXPECT_EQ(button.onClick.size(), 2u);

    button.SetEnabled(false);
    finger.Tap({0, 0});
    button.SetEnabled(true);
    owner.Object().Destroy();
    finger.Tap({0, 0});
    EXPECT_EQ(calls, "first button last button ");
}

}  // namespace
