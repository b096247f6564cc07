#include "client/frame/windows/PopupManager.h"

#include "client/frame/windows/AttachGuide.h"
#include "client/frame/windows/CurrencyView.h"
#include "client/frame/windows/PlayerViews.h"
#include "client/frame/windows/PopupGuide.h"
#include "client/frame/windows/PopupHistory.h"
#include "client/frame/windows/PopupLock.h"
#include "client/frame/windows/PopupWait.h"
#include "engine/objects/Scenes.h"
#include "engine/widgets/UIPanel.h"
#include "support/Finger.h"
#include "support/client/FrameFixture.h"

namespace {

struct PopupNoting : PopupBase {
    void Message(UIButton& button) override {
        Note(button.Name());
        if (button.Name() == "Close") PopupBase::Message(button);
    }
    void PopupOpenCall() override { Note("open"); }
    void PopupCloseCall() override { Note("closed"); }
    void UpdateItem() override { Note("items"); }
    void Note(const std::string& what) { NotingScene::notes += Name() + " " + what + ", "; }
};
struct PopupShop : PopupNoting {};
struct PopupMail : PopupNoting {};
struct PopupOption : PopupNoting {};
struct PopupEffect : PopupNoting {};
struct PopupTip : PopupNoting {};
struct PopupPage : PopupNoting {};
struct PopupNowhere : PopupNoting {};

class PopupManagerTest : public FrameFixture {
protected:
    PopupManagerTest() {
        for (std::string name : {"Shop", "Mail", "Option"}) Write(name, "");
        Write("Effect", "<IsEffectPopup/>");
        Write("Tip", "<IsUnLockPopup/>");
        Write("Page", "<IsBackgroundAlphaPopup/>");
        Enter("Main");
    }

    void Write(const std::string& name, const std::string& marks) {
        content.Write("Popup/Prefab_Popup_" + name + ".xml", "<panel>" + marks + R"(
            <panel name="List" depth="3"/>
            <button name="Close" sprite="button_amber" size="100 100"/>
            <button name="Buy" at="0 300" sprite="button_amber" size="100 100"/> </panel>)");
    }

    static PopupManager& Popups() { return PopupManager::Instance(); }
    static int Depth(const SceneObject& object) { return object.Get<UIPanel>()->Depth(); }
    // Returns whether all popups and the sheets behind them are gone.
    static bool IsClean() { return Popups().Object().ChildCount() == 0; }
};

TEST_F(PopupManagerTest, APopupOpensHandlesItsButtonsAndCloses) {
    auto shop = Popups().Show<PopupShop>();
    EXPECT_EQ(Notes(), "") << "its opening clip is still playing";
    Frame(30);
    EXPECT_EQ(Notes(), "Shop open, ");
    Finger().Tap({0, 300});
    EXPECT_EQ(Notes(), "Shop Buy, ");
    Popups().PopupInvoke(&PopupBase::UpdateItem);
    Frame();
    EXPECT_EQ(Notes(), "Shop items, ");

    // While the popup closes, another tap does nothing and doesn't reach what is below.
    Finger().Tap({0, 0});
    EXPECT_FALSE(Popups().IsOpenPopup<PopupShop>());
    Finger().Tap({0, 0});
    EXPECT_TRUE(shop);
    Frame(30);
    EXPECT_EQ(Notes(), "Shop Close, Main popup closed, Shop closed, ");
    EXPECT_TRUE(IsClean());
}

TEST_F(PopupManagerTest, StacksByDepth) {
    auto shop = Popups().Show<PopupShop>();
    Popups().Show<PopupMail>();
    auto option = Popups().Show<PopupOption>();
    EXPECT_EQ(Depth(shop->Object()), 5000);
    EXPECT_EQ(Depth(option->Object()), 5100);
    EXPECT_EQ(Depth(option->Object().Child("List")), 5103);
    Popups().Close<PopupMail>();
    PopupLock::Show(0);
    EXPECT_EQ(Popups().GetTopPopup()->Name(), "Lock");
    EXPECT_FALSE(Popups().CloseTopPopup());
    EXPECT_EQ(Depth(Popups().Show<PopupMail>()->Object()), 5150);

    Popups().ChangeDepth(shop->Object(), 8000);
    EXPECT_EQ(Depth(shop->Object().Child("List")), 8003);
    EXPECT_EQ(Depth(*shop->Object().Parent()), 7998);
    EXPECT_EQ(Popups().GetNextPopupDepth("New"), 8050);

    for (auto* popup : {&shop->Object(), &option->Object()}) Popups().Close(popup);
    Popups().Close<PopupMail>();
    EXPECT_EQ(Popups().GetNextPopupDepth("New"), 5000);
}

TEST_F(PopupManagerTest, ClosesOnceFromEveryState) {
    struct {
        int framesBefore;
        PopupAnimation first, second;
    } cases[] = {{0, PopupAnimation::Close, PopupAnimation::Close}, {0, PopupAnimation::None, PopupAnimation::None},
                 {0, PopupAnimation::Close, PopupAnimation::None},  {1, PopupAnimation::Close, PopupAnimation::Close},
                 {3, PopupAnimation::Close, PopupAnimation::None},  {30, PopupAnimation::None, PopupAnimation::Close}};
    for (auto& [framesBefore, first, second] : cases) {
        SceneObject& popup = Popups().Show<PopupShop>()->Object();
        Frame(framesBefore);
        Notes();
        Popups().Close(popup, first);
        Popups().Close(popup, second);
        Frame(60);
        EXPECT_EQ(Notes(), "Main popup closed, Shop closed, ") << framesBefore;
        EXPECT_TRUE(IsClean());
    }
}

TEST_F(PopupManagerTest, ShowingAPopupAgainReplacesTheOldOne) {
    auto old = Popups().Show<PopupShop>(PopupAnimation::None);
    auto shop = Popups().Show<PopupShop>(PopupAnimation::None);
    EXPECT_EQ(Depth(shop->Object()), 5050);
    Frame(2);
    EXPECT_FALSE(old);
    EXPECT_TRUE(Popups().GetPopupScript<PopupShop>() == shop);
    EXPECT_EQ(Notes(), "Shop open, Shop open, Main popup closed, Shop closed, ");

    for (bool isAgain : {false, true})
        EXPECT_EQ(Popups().Show<PopupPage>()->Object().Position() == Vec2{}, isAgain)
            << "otherwise what it hides would show";
}

TEST_F(PopupManagerTest, MarkerComponentsChangeHowAPopupOpens) {
    auto effect = Popups().Show<PopupEffect>();
    EXPECT_EQ(Notes(), "Effect open, ");
    auto tip = Popups().Show<PopupTip>(PopupAnimation::None);
    EXPECT_EQ(tip->Object().Parent(), &Popups().Object());
    EXPECT_NE(effect->Object().Parent(), &Popups().Object());
    Popups().SetCloseAllPopup();
    Frame(6);
    Popups().Show<PopupShop>();
    Frame(10);
    EXPECT_TRUE(IsClean());
}

TEST_F(PopupManagerTest, ACeremonyIgnoresEarlyTapsButTheNextOneAcceptsThemSooner) {
    Write("Shop", "<IsCeremonyPopup/>");
    Write("Mail", "<IsCeremonyPopup/>");
    auto isTapHeardAfter = [this](int frames) {
        Frame(frames);
        Notes();
        Finger().Tap({0, 0});
        return Notes().find("Close") != std::string::npos;
    };
    Popups().Show<PopupShop>();
    EXPECT_FALSE(isTapHeardAfter(25));
    EXPECT_FALSE(isTapHeardAfter(20)) << "the taps follow each other too quickly";
    EXPECT_TRUE(isTapHeardAfter(25));
    Popups().Show<PopupMail>();
    EXPECT_FALSE(isTapHeardAfter(10));
    EXPECT_TRUE(isTapHeardAfter(15));
    Frame(120);
    Popups().Show<PopupMail>();
    EXPECT_FALSE(isTapHeardAfter(25)) << "after a break, the first tap has to wait again";
    int taps = 1;
    while (!isTapHeardAfter(15) && taps < 20) ++taps;
    EXPECT_NEAR(taps, 6, 1) << "persistent tapping counts in the end";
}

TEST_F(PopupManagerTest, ATapRightAfterACeremonyClosesByItselfIsIgnored) {
    Write("Mail", "<IsCeremonyPopup/>");
    Popups().Show<PopupShop>();
    for (bool isTappedAway : {false, true}) {
        Popups().Show<PopupMail>();
        Frame(60);
        if (isTappedAway)
            Finger().Tap({0, 0});
        else
            Popups().Close<PopupMail>();
        Frame(20);
        Notes();
        Finger().Tap({0, 300});
        EXPECT_EQ(Notes(), isTappedAway ? "Shop Buy, " : "");
        Frame(40);
        Finger().Tap({0, 300});
        EXPECT_EQ(Notes(), "Shop Buy, ");
    }
}

TEST_F(PopupManagerTest, ADoubleTapDoesNotPressAButtonThatHasJustAppeared) {
    content.Write("Popup/Prefab_Popup_Mail.xml",
                  R"(<panel><button name="Close" at="0 300" sprite="button_amber" size="100 100"/></panel>)");
    auto tapAfter = [this](int frames, Vec2 place) {
        Frame(frames - 2);  // a tap takes two
        Notes();
        Finger().Tap(place);
        return Notes();
    };
    Popups().Show<PopupShop>();
    EXPECT_EQ(tapAfter(60, {0, 300}), "Shop Buy, ");

    Popups().Show<PopupMail>();
    EXPECT_EQ(tapAfter(12, {0, 300}), "");
    EXPECT_EQ(tapAfter(20, {0, 300}), "") << "the taps follow each other too quickly";
    EXPECT_EQ(tapAfter(30, {0, 300}), "Mail Close, ");
    EXPECT_EQ(tapAfter(12, {0, 300}), "") << "it would buy something by accident";
    EXPECT_EQ(tapAfter(20, {0, 300}), "Shop Buy, ") << "at this pace, taps are intended";

    Popups().Show<PopupOption>();
    EXPECT_EQ(tapAfter(12, {0, 0}), "Option Close, ") << "other places aren't protected";
    EXPECT_EQ(tapAfter(12, {0, 0}), "Shop Close, ") << "one window after the other";
}

TEST_F(PopupManagerTest, TwoUnhurriedTapsOnACeremonyOnlyCloseIt) {
    content.Write("Popup/Prefab_Popup_Mail.xml",
                  R"(<panel><IsCeremonyPopup/>
                        <button name="Close" at="0 300" sprite="button_amber" size="100 100"/></panel>)");
    Popups().Show<PopupShop>();
    for (auto [frames, notes] : {std::pair{23, ""}, {36, "Shop Buy, "}}) {
        Popups().Show<PopupMail>();
        Frame(60);
        Finger().Tap({0, 300});
        Frame(frames);
        Notes();
        Finger().Tap({0, 300});
        EXPECT_EQ(Notes(), notes) << frames;
        Frame(60);
    }
}

TEST_F(PopupManagerTest, APopupWithoutATemplateLeavesNothingBehind) {
    EXPECT_FALSE(Popups().Show<PopupNowhere>());
    AttachGuide& help = scene.Create("Help").Add<AttachGuide>();
    help._prefab = "Nowhere";
    EXPECT_FALSE(Popups().Show(help));
    EXPECT_TRUE(IsClean());
    EXPECT_EQ(log.Count("owhere"), 2);
}

TEST_F(PopupManagerTest, ATimedLockEndsHoweverShortItIs) {
    for (float time : {0.2f, 0.05f, 0.013f}) {
        PopupLock::Show(time);
        PopupLock::Show(0);  // has no effect
        Frame(int(time * 60) + 4);
        EXPECT_TRUE(Popups().IsOpenPopup<PopupLock>());
        Frame(5);
        EXPECT_FALSE(Popups().IsOpenPopup<PopupLock>()) << time;
    }
    PopupLock::Show(0);
    PopupLock::Close();
    Frame(30);
    EXPECT_TRUE(IsClean());
}

TEST_F(PopupManagerTest, TheLockIsInvisibleTheWaitShowsALanternAndBothAreRecorded) {
    PopupLock::Show(0);
    Play("run 30\npicture Lock");
    EXPECT_TRUE(PopupHistory::Instance().WasOpened("Prefab_Popup_Lock"));
    EXPECT_FALSE(PopupHistory::Instance().WasOpened("Prefab_Popup_Wait"));
    PopupLock::Close();

    PopupWait::Show();
    Play("run 30\nexpect Wait/Lantern/Light\npicture Wait");
    PopupWait::Close();
    Frame(60);
    EXPECT_TRUE(IsClean());
    EXPECT_TRUE(PopupHistory::Instance().WasOpened("Prefab_Popup_Wait"));
}

TEST_F(PopupManagerTest, ChangesToThePlayersItemsReachOpenWindows) {
    struct Counter : CurrencyView {
        void UpdateCurrency() override { ++count; }
        int count = 0;
    };
    auto shop = Popups().Show<PopupShop>();
    auto& hidden = shop->Object().Create("Hidden");
    auto& counter = hidden.Add<Counter>();
    hidden.SetActive(false);
    Frame(30);
    Notes();
    PlayerViews::ShowAll();
    Frame(2);
    EXPECT_EQ(counter.count, 1) << "hidden counters are updated too";
    EXPECT_EQ(Notes(), "Shop items, ");
}

}  // namespace
