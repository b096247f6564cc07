#include "client/frame/windows/SceneDirector.h"

#include "base/time/Clock.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupLock.h"
#include "client/frame/windows/PopupManager.h"
#include "engine/EngineLoop.h"
#include "engine/device/Device.h"
#include "engine/drawing/Picture.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/ComponentSteps.h"
#include "engine/objects/Scenes.h"
#include "support/Finger.h"
#include "support/SavedSheet.h"
#include "support/client/FrameFixture.h"

namespace {

using Type = SceneDirector::LoadingType;

class SceneDirectorTest : public FrameFixture {
protected:
    SceneDirectorTest() { Enter("Battle"); }

    static bool IsChanging() { return SceneDirector::Instance().IsChangeScene(); }
    static void Finish() {
        for (int i = 0; i < 200 && IsChanging(); ++i) Frame();
        EXPECT_FALSE(IsChanging());
    }
};

TEST_F(SceneDirectorTest, EveryKindOfChangeExitsOneSceneAndEntersTheNext) {
    struct {
        Type type;
        const char* notes;
    } cases[] = {{Type::Normal, "Battle exit, Loading init, Main init, Main enter, "},
                 {Type::Fade, "Battle exit, Loading init, Main init, Main enter, "},
                 {Type::FadeEffect, "Battle exit, Main init, Main enter, "}};
    for (auto& [type, notes] : cases) {
        Enter("Battle");
        bool isIdle = false;
        SceneDirector::waitForConnector = [&]() -> Routine {
            while (!isIdle) co_await EndOfFrame{};
        };
        SceneDirector::ChangeScene("Main", type);
        SceneDirector::ChangeScene("Title", type);  // ignored, because a change is already running
        Frame(100);
        EXPECT_EQ(Notes(), "") << "responses are still pending";
        isIdle = true;
        Finish();
        EXPECT_EQ(Notes(), notes);
        EXPECT_EQ(SceneDirector::GetPrevSceneName(), "Battle");
    }
}

TEST_F(SceneDirectorTest, TheFrameRateRecoversAFewSecondsAfterAPause) {
    SceneDirector::Instance();
    ComponentSteps::SetPaused(true);
    ComponentSteps::SetPaused(false);
    EXPECT_LT(EngineLoop::FrameRate(), 60);
    Frame(6 * 60);
    EXPECT_GE(EngineLoop::FrameRate(), 60);
}

// If the scene "Loading" has a question, its box shows above the black sheet.
TEST_F(SceneDirectorTest, AFadeStaysBlackDuringLoadingButHidesNoQuestion) {
    auto isBlack = [] { return SavedSheet::OfScreen().At({0, 500}) == Color::Hex(0); };
    SceneDirector::ChangeScene("Main", Type::Fade);
    EXPECT_FALSE(isBlack());
    Frame(7);
    EXPECT_TRUE(isBlack());
    while (Scenes::ActiveName() != "Loading") Frame();
    EXPECT_TRUE(isBlack());
    auto box = MsgBox::Instance().Show(MsgBox::MsgBox_One, "The connection is lost.");
    EXPECT_FALSE(isBlack());
    MsgBox::Instance().Close(box);
    EXPECT_TRUE(isBlack());
    Finish();
    EXPECT_FALSE(isBlack());
}

// A tap at this time could lock the input for a scene change that is then refused, and the lock would never end.
TEST_F(SceneDirectorTest, ASceneIgnoresTapsWhileItsPicturesAreRasterised) {
    Picture::RasteriseInBackground(true);
    const Picture art(R"(<svg width="40" height="40"/>)", "art.svg");
    art.Raster(1, 1), art.Raster(2, 2);  // the second is pending until something is drawn
    SceneDirector::ChangeScene("Main", Type::FadeEffect);
    while (Scenes::ActiveName() != "Main") Frame();
    auto& exit = SceneBase::CurrentRoot().Create("Exit").Add<BoxCollider>();
    exit.SetSize({200, 200});
    int taps = 0;
    exit.onClick = {&exit, [&] { ++taps, PopupLock::Show(0); }};
    while (IsChanging()) Finger().Tap({0, 0});
    Frame(30);
    EXPECT_EQ(taps, 0);
    EXPECT_FALSE(PopupManager::Instance().IsOpenPopup<PopupLock>());
    Finger().Tap({0, 0});
    EXPECT_EQ(taps, 1);
    Picture::RasteriseInBackground(false);
}

// Whatever stage the other change has reached.
TEST_F(SceneDirectorTest, AForcedSceneChangeReplacesAnyOther) {
    for (auto type : {Type::Normal, Type::Fade, Type::FadeEffect})
        for (int frames = 0; frames < 50; ++frames) {
            Enter("Battle");
            SceneDirector::ChangeScene("Main", type);
            Frame(frames);
            Notes();
            SceneDirector::Instance().ForceChangeScene("Title", Type::Fade);
            Finish();
            std::string notes = Notes();
            EXPECT_TRUE(notes.ends_with("Loading init, Title init, Title enter, ")) << frames << " " << notes;
            EXPECT_EQ(notes.find("Main enter"), notes.npos) << frames;
        }
}

TEST_F(SceneDirectorTest, TheBackKeyTriesBoxTutorialPopupAndSceneInThisOrder) {
    struct PopupPaper : PopupBase {
        void Message(UIButton& button) override { NotingScene::Note("popup " + button.Name()); }
    };
    content.Write("Popup/Prefab_Popup_Paper.xml", R"(<panel><button name="Close"/></panel>)");
    bool hasTutorial = true;
    SceneDirector::closeTutorial = [&] { return std::exchange(hasTutorial, false); };
    PopupManager::Instance().Show<PopupPaper>(PopupAnimation::None);
    MsgBox::Instance().Show(MsgBox::MsgBox_One, "");

    PressBack();
    EXPECT_FALSE(MsgBox::Instance().IsMsgBoxOpen());
    EXPECT_TRUE(hasTutorial);
    PressBack();
    EXPECT_FALSE(hasTutorial);
    EXPECT_EQ(Notes(), "");
    PressBack();
    EXPECT_EQ(Notes(), "Battle popup Close, ");
    PopupManager::Instance().CloseAllPopup();
    Frame();
    Notes();

    NotingScene::asksToQuit = false;
    PressBack();
    EXPECT_EQ(Notes(), "Battle back, ");
    EXPECT_FALSE(MsgBox::Instance().IsMsgBoxOpen());

    // In the quit box, the back key means no.
    NotingScene::asksToQuit = true;
    PressBack();
    EXPECT_EQ(MsgBox::Instance().GetNextPopupDepth(), 200020);
    PressBack();
    EXPECT_FALSE(MsgBox::Instance().IsMsgBoxOpen());
    EXPECT_FALSE(Device::IsQuitting());
}

TEST_F(SceneDirectorTest, TheBackKeyAsksToQuitOnlyIfNoPopupCanClose) {
    struct PopupNote : PopupBase {};
    struct PopupReveal : PopupBase {};
    struct PopupQuestion : PopupBase {};
    content.Write("Popup/Prefab_Popup_Note.xml", R"(<panel><button name="Close"/></panel>)");
    content.Write("Popup/Prefab_Popup_Question.xml", R"(<panel><button name="OK"/></panel>)");
    content.Write("Popup/Prefab_Popup_Reveal.xml",
                  R"(<panel><IsBusyPopup/><button name="Done" active="false"><IsBackButton/></button></panel>)");
    auto& popups = PopupManager::Instance();
    auto asksToQuit = [&] {
        PressBack();
        return MsgBox::Instance().CloseTopMsg();
    };

    auto& close = popups.Show<PopupNote>()->Object().Child("Close").Need<UIButton>();
    PopupLock::Show(0);
    EXPECT_FALSE(asksToQuit()) << "under the lock";
    PopupLock::Close();
    Frame(60);
    close.SetEnabled(false);
    EXPECT_FALSE(asksToQuit());
    ASSERT_TRUE(popups.IsOpenPopup<PopupNote>()) << "its button is locked";
    close.SetEnabled(true);
    EXPECT_FALSE(asksToQuit());
    EXPECT_FALSE(popups.IsOpenPopup<PopupNote>());
    EXPECT_FALSE(asksToQuit()) << "while it closes";
    Frame(60);

    auto reveal = popups.Show<PopupReveal>();
    EXPECT_FALSE(asksToQuit()) << "before its button is there";
    reveal->Object().Child("Done").SetActive(true);
    EXPECT_FALSE(asksToQuit());
    EXPECT_FALSE(popups.IsOpenPopup<PopupReveal>());
    Frame(60);

    popups.Show<PopupQuestion>();
    PopupLock::Show(0);
    EXPECT_TRUE(asksToQuit()) << "neither has a way out";
}

TEST_F(SceneDirectorTest, ReportsTheSceneEveryHalfMinute) {
    std::string reported;
    SceneDirector::logScreen = [&](auto& name) { reported += name + " "; };
    for (int i = 0; i < 6; ++i) {
        Frame();
        Clock::Advance(TimeSpan::FromSeconds(10.1));
    }
    EXPECT_EQ(reported, "Battle ");
    Enter("Loading");
    Frame(2);
    EXPECT_EQ(reported, "Battle ");
}

}  // namespace
