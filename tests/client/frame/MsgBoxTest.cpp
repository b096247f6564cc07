#include "client/frame/windows/MsgBox.h"

#include "client/frame/widgets/Faces.h"
#include "client/frame/windows/MsgBoxFaces.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UIPanel.h"
#include "support/Finger.h"
#include "support/client/FrameFixture.h"

namespace {

class MsgBoxTest : public FrameFixture {
protected:
    MsgBoxTest() { Enter("Main"); }

    static MsgBox& Boxes() { return MsgBox::Instance(); }
    static int Depth(const Ref<SceneObject>& box) { return box->Get<UIPanel>()->Depth(); }

    struct Owner : Component {
        void Answer(SceneObject& box, UIButton& button) {
            answers += button.Name() + " ";
            if (button.Name() == "Close") MsgBox::Instance().Close(box);
        }
        std::string answers;
    };
};

TEST_F(MsgBoxTest, BoxesStackShowTheirTextAndCloseOnAnyButton) {
    auto one = Boxes().Show(MsgBox::MsgBox_One, "One");
    auto two = Boxes().Show(MsgBox::MsgBox_Two, "Two");
    auto big = Boxes().Show(MsgBox::MsgBox_One_Big, "Big");
    EXPECT_EQ(two->Child("Msg").Get<UILabel>()->Text(), "Two");
    EXPECT_EQ(Depth(big), 80020);
    auto& title = two->Child("Prefab_PopupMiniBgRoot/TilteLabel");
    EXPECT_FALSE(title.IsActive());
    Boxes().ChangeNotice(*two, 1);
    EXPECT_TRUE(title.IsActive());
    Boxes().Close(two);
    EXPECT_EQ(Boxes().GetNextPopupDepth(), 80030);
    Boxes().ChangeDepth(*one, 200010);
    EXPECT_EQ(Boxes().GetNextPopupDepth(), 200020);
    Frame(30);
    Finger().Tap(one->Child("Background/Yes").WorldPosition());
    EXPECT_FALSE(one);
    EXPECT_EQ(Boxes().CheckOpenPopupCount(), 1);
}

TEST_F(MsgBoxTest, ACallbackDecidesWhetherToCloseUnlessItsOwnerIsGone) {
    auto& owner = scene.Create("Owner").Add<Owner>();
    auto box = Boxes().Show(MsgBox::MsgBox_Two, "", {&owner, &Owner::Answer});
    Frame(30);
    Finger().Tap(box->Child("Background/Yes").WorldPosition());
    EXPECT_TRUE(box);
    EXPECT_TRUE(Boxes().CloseTopMsg());
    EXPECT_FALSE(box);
    EXPECT_EQ(owner.answers, "Yes Close ");

    box = Boxes().Show(MsgBox::MsgBox_Two, "", {&owner, &Owner::Answer});
    owner.Object().Destroy();
    EXPECT_TRUE(Boxes().CloseTopMsg());
    EXPECT_FALSE(box);
}

TEST_F(MsgBoxTest, AQuestionIsNotAnsweredByTheTapsThatOpenedIt) {
    auto& owner = scene.Create("Owner").Add<Owner>();
    auto box = Boxes().Show(MsgBox::MsgBox_Two, "", {&owner, &Owner::Answer});
    Boxes().ChangeDepth(*box, 200010);
    auto tapAfter = [&](int frames) {
        Frame(frames);
        Finger().Tap(box->Child("Background/Yes").WorldPosition());
    };
    for (int taps = 0; taps < 12; ++taps) tapAfter(8);
    EXPECT_EQ(owner.answers, "");
    tapAfter(12);
    EXPECT_EQ(owner.answers, "Yes ") << "it doesn't wait forever";

    box = Boxes().Show(MsgBox::MsgBox_Two, "", {&owner, &Owner::Answer});
    tapAfter(26);
    EXPECT_EQ(owner.answers, "Yes Yes ");
    Boxes().Show(MsgBox::MsgBox_Two, "");
    EXPECT_TRUE(Boxes().CloseTopMsg()) << "the back key is never pressed by accident";
}

TEST_F(MsgBoxTest, ATapOutsideClosesABoxThatOnlyInforms) {
    constexpr Vec2 beside{0, -560};
    auto& owner = scene.Create("Owner").Add<Owner>();
    auto asking = Boxes().Show(MsgBox::MsgBox_One, "", {&owner, &Owner::Answer});
    Frame(30);
    Finger().Tap(beside);
    EXPECT_TRUE(asking);
    EXPECT_EQ(owner.answers, "");

    auto telling = Boxes().Show(MsgBox::MsgBox_One, "");
    Frame(10);
    Finger().Tap(beside);
    EXPECT_TRUE(telling) << "it can't have been read yet";
    Frame(30);
    Finger().Tap(telling->Child("Msg").WorldPosition());
    EXPECT_TRUE(telling);
    Finger().Tap(beside);
    EXPECT_FALSE(telling);
}

TEST_F(MsgBoxTest, TheBackKeySkipsABoxThatIgnoresIt) {
    Boxes().Show(MsgBox::MsgBox_One, "")->Add<MsgBoxIgnoreBackButton>();
    EXPECT_FALSE(Boxes().CloseTopMsg());
    for (auto type : {MsgBox::MsgBox_One, MsgBox::MsgBox_Two, MsgBox::MsgBox_One_Big}) {
        Boxes().Show(type, "");
        EXPECT_TRUE(Boxes().CloseTopMsg());
    }
    EXPECT_EQ(Boxes().CheckOpenPopupCount(), 1);
}

TEST_F(MsgBoxTest, TheBoxGrowsWithItsTextAndAWarningHighlightsTheSafeButton) {
    auto height = [](const Ref<SceneObject>& box) { return box->Child("Background").Need<UIWidget>().Size().y; };
    auto face = [](const Ref<SceneObject>& box, const char* button) {
        return box->Child("Background").Child(button).Need<UIButton>().NormalSprite();
    };
    auto brief = Boxes().Show(MsgBox::MsgBox_Two, "Leave?");
    auto wordy = Boxes().Show(MsgBox::MsgBox_Two, "One\nTwo\nThree\nFour\nFive\nSix");
    EXPECT_GT(height(wordy), height(brief) + 60);
    EXPECT_EQ(face(brief, "Yes"), "button_amber");
    StyleAsWarning(*brief, 1);
    EXPECT_EQ(face(brief, "Yes"), "button_violet");
    EXPECT_EQ(face(brief, "Close"), "button_amber");
}

TEST_F(MsgBoxTest, ABarredButtonLooksDisabledButStillTakesPresses) {
    auto& owner = scene.Create("Owner").Add<Owner>();
    auto box = Boxes().Show(MsgBox::MsgBox_Two, "", {&owner, &Owner::Answer});
    auto& button = box->Child("Background/Yes").Need<UIButton>();
    Faces::ShowAsDisabled(button, true);
    EXPECT_EQ(button.NormalSprite(), "button_cancel");
    Frame(30);
    Finger().Tap(button.Object().WorldPosition());
    EXPECT_EQ(owner.answers, "Yes ");
    Faces::ShowAsDisabled(button, false);
    EXPECT_EQ(button.NormalSprite(), "button_amber");
}

// A box that is closed in the frame in which it opened doesn't come back.
TEST_F(MsgBoxTest, ABoxCanCloseInTheFrameItOpens) {
    Boxes().Close(Boxes().Show(MsgBox::MsgBox_One, ""));
    Frame(3);
    EXPECT_EQ(Boxes().Object().ChildCount(), 0);
    EXPECT_TRUE(log.lines.empty());
}

}  // namespace
