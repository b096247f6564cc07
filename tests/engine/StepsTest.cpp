#include "engine/steps/Steps.h"

#include <filesystem>

#include "base/Log.h"
#include "engine/controls/UIDragScrollView.h"
#include "engine/controls/UIInput.h"
#include "engine/controls/UIScrollView.h"
#include "engine/device/Device.h"
#include "engine/drawing/Picture.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/Touches.h"
#include "engine/objects/Scenes.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsLine.h"
#include "engine/steps/StepsText.h"
#include "engine/steps/StepsTidy.h"
#include "engine/widgets/Roaming.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"
#include "support/Paths.h"
#include "support/PlayedFixture.h"
#include "support/TestFolder.h"

namespace {

// Records what the player does to it.
class Notes : public Component {
public:
    void OnPress(bool isPressed) override { text += isPressed ? "press " : "release "; }
    void OnDrag(Vec2 way) override { dragged += way; }
    void OnClick() override { text += "click "; }
    void Update() override {
        if (Input::IsReleased(Key::Back)) text += "back ";
        auto touches = Touches::All();
        if (touches.size() == 2) width = (touches[1].point - touches[0].point).Length();
    }

    std::string text;
    Vec2 dragged;
    float width = 0;
};

}  // namespace

// Two windows, each with a button "Close" that has a label.
class StepsTest : public PlayedFixture {
protected:
    StepsTest() {
        scene.Create("Scene").Add<UIPanel>();
        MakeWindow("Shop", {0, 300});
        MakeWindow("Mail", {0, -300});
    }

    void MakeWindow(const char* name, Vec2 place) {
        auto& close = scene.ChildAt(0).Create(name).Create("Close");
        close.SetPosition(place);
        close.Add<UIWidget>();
        close.Add<BoxCollider>();
        close.Add<Notes>();
        close.Create("Text").Add<UILabel>().SetText(std::string("Leave \"") + name + "\"");
    }

    Notes& NotesOf(const char* name) { return *scene.FindDeep(name)->GetBelow<Notes>(); }

    std::string FailureOf(const std::string& steps) {
        try {
            Play(steps);
        } catch (const StepsFailure& failure) {
            return failure.what();
        }
        return "";
    }
};

TEST_F(StepsTest, ImitateAPlayersInput) {
    Play(R"(
        # by the button, and by what is written on it
        tap Shop/Close
        tap Shop/Close/Text
        hold Mail/Close 0.5
        back
        expect text Mail/Close "Leave \"Mail\""
        expect text Mail/Close/Text Leave "Mail"    # in another way
        expect no Bank
    )");
    EXPECT_EQ(NotesOf("Shop").text, "press release click press release click back ");
    EXPECT_EQ(NotesOf("Mail").text, "press release click back ");

    Play("drag 0 300 40 200");
    EXPECT_NEAR(NotesOf("Shop").dragged.x, 40, 0.01);
    EXPECT_NEAR(NotesOf("Shop").dragged.y, -100, 0.01);
    Play("pinch 2");
    EXPECT_NEAR(NotesOf("Shop").width, 400, 0.01);
    Play("pinch 0.5");
    EXPECT_NEAR(NotesOf("Shop").width, 200, 0.01);

    auto picture = BuildPath("pictures/steps.png");
    std::filesystem::remove(picture);
    Play("size 300 200\npicture steps");
    EXPECT_TRUE(std::filesystem::exists(picture));
}

TEST_F(StepsTest, TypeIntoFields) {
    auto& field = scene.ChildAt(0).Create("Name");
    field.Add<UILabel>();
    field.Add<BoxCollider>();
    field.Add<UIInput>().SetValue("what stood there");
    Play("type Name Maren of the lamps\nenter\nexpect text Name \"Maren of the lamps\"");
}

TEST_F(StepsTest, WaitForObjectsToAppearAndStopMoving) {
    auto& shop = *scene.FindDeep("Shop");
    shop.SetActive(false);
    shop.ChildAt(0).Get<Notes>()->Invoke([&] { shop.SetActive(true); }, 0.5f);
    Scenes::Kept().Create("PopupRoot").Create("Popup_Mail_Parent").Create("Mail");
    Play("wait Shop\n wait popup Mail");
    EXPECT_FALSE(FailureOf("wait popup Shop").empty());

    auto& mover = NotesOf("Shop");
    for (int i = 1; i <= 30; ++i) mover.Invoke([&, i] { shop.SetPosition({0, i * 10.0f}); }, float(i) / 60);
    Play("tap Shop/Close");
    EXPECT_EQ(mover.text, "press release click ");
}

TEST_F(StepsTest, AFailureSaysWhereAndWhy) {
    scene.FindDeep("Mail")->SetActive(false);
    MakeWindow("Veil", {0, 300});

    struct {
        const char *steps, *failure;
    } cases[] = {
        {"\n\n  jump  ", "steps:3: jump: there is no such step"},
        {"tap Shop/Close", "Scene/Veil/Close lies above Scene/Shop/Close"},
        {"tap Close", "2 objects are called Close: Scene/Shop/Close, Scene/Veil/Close"},
        {"tap lose", "there is no lose"},
        {"tap Mail/Close", "Scene/Mail/Close is hidden"},
        {"expect text Veil/Close \"Leave\"", "it reads \"Leave \\\"Veil\\\"\""},
        {"expect no Veil/Close", "Scene/Veil/Close is there"},
        {"wait no Veil 1", "not within 1 seconds: Scene/Veil is there"},
        {"wait no popup Veil", "the time is not a number: Veil"},
        {"wait scene Login", "not within 30 seconds"},
        {"run", "the number is missing"},
        {"run -5", "the number is not a number from 1"},
        {"back twice", "the step does not use the rest of the line: twice"},
        {"tap \"Shop/Close", "a quote is not closed"},
    };
    for (auto& [steps, expected] : cases) {
        auto failure = FailureOf(steps);
        EXPECT_NE(failure.find(expected), std::string::npos) << steps << "\n" << failure;
    }
    scene.FindDeep("Veil")->SetPosition({2000, 0});
    EXPECT_NE(FailureOf("tap Veil/Close").find("outside the screen"), std::string::npos);
}

TEST_F(StepsTest, FindThingsByPositionDepthAndText) {
    Play(R"(
        tap Close#2
        tap Scene/**/Close#1
        tap text "Leave \"Mail\""
        tap if Bank
        expect text Shop/**/Text has Shop
    )");
    EXPECT_EQ(NotesOf("Shop").text, "press release click ");
    EXPECT_EQ(NotesOf("Mail").text, "press release click press release click ");
    EXPECT_NE(FailureOf("tap Close#3").find("there is no Close#3"), std::string::npos);
}

TEST_F(StepsTest, NameTextsAndCompareNumbers) {
    const TestFolder folder;
    Device::Start({.dataFolder = folder.path, .isOffscreen = true});
    StepsText::named = [](StepsLine& name) {
        return name.Word("the table") == "window" ? name.Word("the id") : std::string("not *");
    };
    auto& purse = scene.ChildAt(0).Create("Purse").Add<UILabel>();
    purse.SetText("1,200 gold");
    Play(R"(
        expect text Shop/Close "Leave \"<window Shop>\""
        expect text Purse "1* gold"
        expect text Purse has "2*g"
        note number Purse
    )");
    EXPECT_NE(FailureOf("expect text Purse <price>").find("it reads"), std::string::npos);
    EXPECT_NE(FailureOf("wait number Purse less").find("it was 1200 and reads 1,200 gold"), std::string::npos);

    purse.Invoke([&] { purse.SetText("950 of 7"); }, 0.5f);
    Play("wait number Purse -300 +50\nexpect text Purse has <noted Purse>\nwait number Purse +0");
    EXPECT_NE(FailureOf("wait number Purse more"), "");
    StepsText::named = nullptr;
}

TEST_F(StepsTest, FailOnLoggedErrorsUnlessAllowed) {
    auto missChild = [&](const char* name) { NotesOf("Shop").Invoke([this, name] { scene.Child(name); }, 0); };
    Log::LogEnable(false);
    missChild("Tilte");
    const std::string failure = FailureOf("\nrun 5");
    missChild("Lable");
    const std::string allowed = FailureOf("allow error Lable\nrun 5");
    Log::LogEnable(true);

    EXPECT_TRUE(failure.starts_with("steps:2: run 5: the log says")) << failure;
    EXPECT_NE(failure.find("Tilte"), std::string::npos);
    EXPECT_EQ(allowed, "");
    EXPECT_EQ(FailureOf("allow error Lable\nrun 5"), "no error with \"Lable\" was logged");
}

TEST_F(StepsTest, DetectUnreadableLabels) {
    auto& label = scene.ChildAt(0).Create("Note").Add<UILabel>();
    label.SetSize({200, 30});
    const struct {
        const char* text;
        Vec2 place;
        TextOverflow overflow;
        const char* fault;
    } cases[] = {
        {"Far more words than so small a box holds", {}, TextOverflow::Shrink, "has shrunk to"},
        {"Far more words than so small a box holds", {}, TextOverflow::Clamp, "does not fit"},
        {"{0:N0} gold", {}, TextOverflow::Shrink, "shows a placeholder"},
        {"At the edge", {350, 0}, TextOverflow::Shrink, "is cut by the screen's edge"},
        {"In the way", {0, 300}, TextOverflow::Shrink, "lies over Scene/Shop/Close/Text"},
    };
    for (auto& [text, place, overflow, fault] : cases) {
        label.SetText(text);
        label.SetStyle({.overflow = overflow});
        label.Object().SetPosition(place);
        EXPECT_NE(FailureOf("expect tidy").find(fmt::format("Scene/Note \"{}\" {}", text, fault)), std::string::npos)
            << fault;
    }
    label.Object().Add<Roaming>();
    EXPECT_EQ(FailureOf("expect tidy"), "");
}

TEST_F(StepsTest, DetectPicturesThatCollideWithText) {
    auto& label = scene.ChildAt(0).Create("Hours").Add<UILabel>();
    label.SetSize({400, 60});
    label.SetFontSize(40);
    label.SetText("2 hours 35 minutes");
    label.Object().SetPosition({0, 100});
    // A disc, so its corners are transparent.
    auto& clock = scene.ChildAt(0).Create("Clock").Add<UISprite>();
    clock.SetPicture(std::make_shared<Picture>(
        R"(<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"><path fill="#ffffff" )"
        R"(d="M20,0C31,0 40,9 40,20C40,31 31,40 20,40C9,40 0,31 0,20C0,9 9,0 20,0Z"/></svg>)",
        "clock.svg"));
    const float edge = label.TextSize().x / 2;
    auto faultWith = [&](Vec2 place, float size) {
        clock.Object().SetPosition(place);
        clock.SetSize({size, size});
        return FailureOf("expect tidy");
    };
    for (int depth : {1, -1}) {
        clock.SetDepth(depth);
        EXPECT_NE(faultWith({-edge + 10, 100}, 40).find("runs into the picture Scene/Clock"), std::string::npos);
    }
    clock.SetDepth(1);
    EXPECT_EQ(faultWith({-edge - 24, 100}, 40), "") << "beside it";
    EXPECT_EQ(faultWith({-edge - 34, 152}, 100), "") << "only its transparent corner";
    EXPECT_EQ(faultWith({0, 100}, 600), "") << "in its place";

    faultWith({-edge + 10, 100}, 40);
    auto& window = scene.Create("Window");
    window.Add<UIPanel>().SetDepth(1);
    clock.Object().SetParent(window);
    EXPECT_EQ(FailureOf("expect tidy"), "") << "a window above";
}

TEST_F(StepsTest, ScrollUntilSomethingCanBeTapped) {
    auto& list = scene.ChildAt(0).Create("List");
    list.Add<UIPanel>().SetClip({}, {400, 300});
    list.Add<UIScrollView>();
    for (int i = 0; i < 20; ++i) {
        auto& row = list.Create("Row");
        row.SetPosition({0, 100 - 100.0f * i});
        row.Add<UIWidget>();
        row.Add<BoxCollider>();
        row.Add<UIDragScrollView>();
    }
    EXPECT_EQ(FailureOf("scroll to Row#18\ndrag Row#18 to Row#17\ntap Row#2"), "");
}
