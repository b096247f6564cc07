#include <SDL_events.h>
#include <fmt/format.h>

#include <cstring>

#include "engine/EngineComponents.h"
#include "engine/controls/UIInput.h"
#include "engine/controls/UIScrollView.h"
#include "engine/controls/UITextList.h"
#include "engine/device/Device.h"
#include "engine/drawing/Canvas.h"
#include "engine/input/WindowInput.h"
#include "engine/objects/Template.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UIPanel.h"
#include "support/EngineFixture.h"
#include "support/Finger.h"

namespace {

class InputTest : public EngineFixture {
protected:
    InputTest() {
        RegisterEngineComponents();
        Device::SetClipboard("");
    }
    SceneObject& Make(const std::string& xml) {
        content.Write("Scene.xml", xml);
        Templates::Clear();
        return Templates::Get("Scene")->Make(scene);
    }
    UIInput& MakeField(const char* fields = "") {
        return *Make(fmt::format(R"(
            <object>
                <BoxCollider box="300 60"/> <UIInput {}/>
                <label name="Label" size="280 40" align="0 0.5" text="Your name"/>
            </object>)",
                                 fields))
                    .Get<UIInput>();
    }
    static void Type(std::string text) {
        Input::Add({.kind = InputEvent::Text, .text = std::move(text)});
        Frame();
    }
    static void Compose(std::string text) {
        Input::Add({.kind = InputEvent::Compose, .text = std::move(text)});
        Frame();
    }
    static void Hit(Key key) {
        Input::Add({.kind = InputEvent::KeyDown, .key = key});
        Input::Add({.kind = InputEvent::KeyUp, .key = key});
        Frame();
    }

    TestContent content;
    Finger finger;
    Component& owner = scene.Create("owner").Add<Component>();
};

TEST_F(InputTest, TypingGoesIntoTheTouchedField) {
    auto& field = MakeField("limit=\"6\"");
    int changes = 0, submits = 0;
    field.onChange.push_back({&owner, [&] { ++changes; }});
    field.onSubmit.push_back({&owner, [&] { ++submits; }});
    Type("lost");
    EXPECT_EQ(field.Label()->Text(), "Your name");

    finger.Tap({0, 0});
    EXPECT_TRUE(field.IsSelected());
    Type("기사 Äx");
    Type("yz\n!");  // the limit counts characters, not bytes, and line breaks are dropped
    EXPECT_EQ(field.Value(), "기사 Äxy");
    EXPECT_EQ(field.Label()->Text(), "기사 Äxy");
    EXPECT_EQ(changes, 2);
    Hit(Key::Enter);
    EXPECT_EQ(submits, 1);
    EXPECT_FALSE(field.IsSelected());
    Type("z");
    EXPECT_EQ(field.Value(), "기사 Äxy");
}

TEST_F(InputTest, KeysEditTheText) {
    auto& field = MakeField();
    field.SetValue("añb");
    field.Select();
    struct Case {
        std::vector<Key> keys;
        const char *text, *value;
    } cases[] = {
        {{Key::Backspace}, "c", "añc"},
        {{Key::Left, Key::Backspace}, "", "ac"},
        {{Key::Home, Key::Backspace, Key::Delete}, "é", "éc"},
        {{Key::End, Key::Right, Key::Delete}, "d", "écd"},
        {{Key::SelectAll, Key::Copy, Key::End, Key::Paste}, "", "écdécd"},
        {{Key::SelectAll, Key::Cut}, "x", "x"},
        {{Key::Copy, Key::Paste}, "", "xécdécd"},
        {{Key::SelectAll}, "new", "new"},
    };
    for (auto& [keys, text, value] : cases) {
        for (Key key : keys) Hit(key);
        if (*text) Type(text);
        EXPECT_EQ(field.Value(), value);
    }
}

TEST_F(InputTest, ShortcutsWorkOnARussianKeyboard) {
    Canvas canvas(720, 1280);
    WindowInput window(canvas);
    auto& field = MakeField();
    field.Select();
    Device::SetClipboard("Wren");
    auto hit = [&](Uint16 modifier) {
        SDL_Event key{.type = SDL_KEYDOWN}, text{.type = SDL_TEXTINPUT};
        key.key.keysym = {.scancode = SDL_SCANCODE_V, .sym = U'м', .mod = modifier, .unused = 0};
        std::strcpy(text.text.text, "м");  // X11 sends the text with Ctrl too
        window.Take(key);
        window.Take(text);
        Frame();
    };
    hit(KMOD_LCTRL);
    EXPECT_EQ(field.Value(), "Wren");
    hit(KMOD_NONE);
    EXPECT_EQ(field.Value(), "Wrenм");
}

TEST_F(InputTest, OnlyAllowedCharactersAreAccepted) {
    struct Case {
        const char *validation, *text, *value;
    } cases[] = {
        {"None", "a b-1\t", "a b-1"},
        {"Integer", "-1-2.5x", "-125"},
        {"Float", "-1.5.2", "-1.52"},
        {"Alphanumeric", "a_1 é9", "a19"},
    };
    for (auto& [validation, text, value] : cases) {
        auto& field = MakeField(fmt::format("validation=\"{}\"", validation).c_str());
        field.SetValue(text);
        EXPECT_EQ(field.Value(), value) << validation;
    }
}

TEST_F(InputTest, LeavingTheFieldReleasesTheKeyboard) {
    auto& field = MakeField();
    struct Case {
        const char* name;
        std::function<void()> leave;
    } cases[] = {
        {"a touch elsewhere", [&] { finger.Tap({0, 200}); }},
        {"the back key, which then does nothing else",
         [&] {
             Hit(Key::Back);
             EXPECT_FALSE(Input::IsReleased(Key::Back));
         }},
        {"hidden", [&] { field.Object().SetActive(false), field.Object().SetActive(true); }},
    };
    for (auto& [name, leave] : cases) {
        field.Select();
        Hit(Key::W);
        EXPECT_FALSE(Input::IsPressed(Key::W));
        leave();
        EXPECT_FALSE(field.IsSelected()) << name;
    }
    Hit(Key::Back);
    EXPECT_TRUE(Input::IsReleased(Key::Back));
}

TEST_F(InputTest, ComposedLettersShowButDoNotCountYet) {
    auto& field = MakeField();
    field.Select();
    Type("가");
    Compose("나");
    EXPECT_EQ(field.Label()->Text(), "가나");
    EXPECT_EQ(field.Value(), "가");
    Type("난");
    EXPECT_EQ(field.Label()->Text(), "가난");
}

TEST_F(InputTest, UnfinishedCompositionIsCommittedWhereItWasShown) {
    auto& field = MakeField();
    field.Select();
    Compose("가");
    finger.Tap({0, 200});
    EXPECT_EQ(field.Value(), "가") << "the field is left";

    field.Select();
    Input::Add({.kind = InputEvent::KeyDown, .key = Key::Enter});
    Type("나");
    EXPECT_EQ(field.Value(), "가나") << "an input method sends the text after the key";

    Compose("다");
    finger.Tap(field.Label()->Object().World().Point(field.Label()->CaretAt(0)));
    EXPECT_EQ(field.Value(), "가나다") << "a touch moves the caret";
    EXPECT_TRUE(field.IsSelected());

    Compose("라");
    Input::Add({.kind = InputEvent::KeyDown, .key = Key::End});
    Type("라");
    EXPECT_EQ(field.Value(), "라가나다") << "a key moves the caret";
}

TEST_F(InputTest, ComposedTextIsKeptWholeEvenIfItExceedsTheLimit) {
    auto& field = MakeField("limit=\"6\"");
    auto send = [](const char* text) { Input::Add({.kind = InputEvent::Text, .text = text}); };
    auto sendPieces = [&] { send("나다라"), send("마바사"); };
    struct Case {
        const char *name, *before, *composed;
        std::function<void()> end;
    } cases[] = {
        {"the field is left", "가나다라마바", "사", [&] { finger.Tap({0, 200}); }},
        {"a key sends it off", "가나다라마바", "사",
         [&] {
             Input::Add({.kind = InputEvent::KeyDown, .key = Key::Home}), send("사");
             Input::Add({.kind = InputEvent::KeyUp, .key = Key::Enter});
         }},
        {"it comes in pieces", "가", "나다라마바사", sendPieces},
        {"the input method empties it first", "가", "나다라마바사",
         [&] { Input::Add({.kind = InputEvent::Compose}), sendPieces(); }},
    };
    for (auto& [name, before, composed, end] : cases) {
        field.SetValue(before);
        field.Select();
        Compose(composed);
        end();
        Frame();
        EXPECT_EQ(field.Value(), "가나다라마바사") << name;
    }
    Compose("아");
    Type("아");
    EXPECT_EQ(field.Value(), "가나다라마바사") << "text that starts beyond the limit is rejected";
}

TEST_F(InputTest, ATouchSetsTheCaret) {
    auto& field = MakeField();
    field.SetValue("mmmmmmmm");
    Vec2 third = field.Label()->Object().World().Point(field.Label()->CaretAt(3));
    finger.Tap(third + Vec2{2, 0});
    Type("|");
    EXPECT_EQ(field.Value(), "mmm|mmmmm");
}

TEST_F(InputTest, ATextListKeepsItsEndInView) {
    auto& made = Make(R"(
        <scroll clip="300 100">
            <label name="Log" size="300 20" pivot="0.5 1" overflow="GrowHeight"> <UITextList mostLines="20"/> </label>
        </scroll>)");
    auto& view = *made.Get<UIScrollView>();
    auto& log = *made.Child("Log").Get<UITextList>();
    auto end = [&] { return view.Bounds().min.y - view.Panel().ClipRegion().min.y; };
    for (int i = 0; i < 30; ++i) log.Add(fmt::format("line {}\n", i));
    auto& label = *made.Child("Log").Get<UILabel>();
    EXPECT_TRUE(label.Text().starts_with("line 10\nline 11\n"));
    EXPECT_TRUE(label.Text().ends_with("line 29"));
    EXPECT_NEAR(end(), 0, 0.01f);
    view.MoveRelative({0, -50});
    log.Add("more");
    EXPECT_NEAR(end(), -50, 1);  // the player has scrolled up to read
    log.Clear();
    EXPECT_EQ(label.Text(), "");
}

}  // namespace
