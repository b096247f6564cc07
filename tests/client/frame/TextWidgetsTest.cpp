#include "base/time/Clock.h"
#include "base/time/GameClock.h"
#include "client/frame/hints/SimpleToolTip.h"
#include "client/frame/spare/ClickLabel.h"
#include "client/frame/spare/IsShadowLabel.h"
#include "client/frame/widgets/BesideText.h"
#include "client/frame/widgets/LevelText.h"
#include "client/frame/widgets/RadioGroup.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/Template.h"
#include "engine/widgets/BeforeDraw.h"
#include "engine/widgets/UILabel.h"
#include "support/Finger.h"
#include "support/client/FrameFixture.h"
#include "tables/TableManager.h"
#include "tables/Tables.h"

namespace {

class TextWidgetsTest : public FrameFixture {
protected:
    TextWidgetsTest() {
        RegisterTables();
        TableManager::SetSource([](std::string_view) {
            return std::vector<TableFile>{{"language", R"(<Root>
                <Row id="55712" english="{0} days"/> <Row id="55713" english="{0} hours"/>
                <Row id="55714" english="{0} minutes"/> <Row id="55715" english="soon"/>
                <Row id="57804" english="over"/> <Row id="9" english="Ends in {0}"/>
                <Row id="60002" english="Lv." hindi="स्तर "/> <Row id="45121" english="Max" hindi="सबसे ऊपर"/>
            </Root>)"}};
        });
        TableManager::LoadData();
        Clock::Hold(DateTime(2024, 5, 10, 12));
        Enter("Main");
        label = &scene.Create("Label").Add<UILabel>();
    }
    ~TextWidgetsTest() override {
        Clock::Release();
        TableManager::ClearData();
        TableManager::ClearData();
    }

    UILabel* label;
};

TEST_F(TextWidgetsTest, TimesAreShownInWordsOrAsAClock) {
    using enum UpdateTimeLabel::eType;
    struct {
        UpdateTimeLabel::eType type;
        double seconds;
        std::string text;
    } cases[] = {
        {Remain, 40 * 86'400, ""},
        {Remain, 53 * 3600, "2 days"},
        {Remain, 86'400, "24 hours"},
        {Remain, 3600, "60 minutes"},
        {Remain, 90, "1 minutes"},
        {Remain, 45, "soon"},
        {Remain, 0.5, ""},
        {Remain, -5, ""},
        {InstantShopTime, 3723, "01:02:03"},
        {InstantShopTime, 360'000, "100:00:00"},
        {InstantShopTime, -5000, "00:00:00"},
    };
    for (auto& [type, seconds, text] : cases)
        EXPECT_EQ(UpdateTimeLabel::GetString(type, TimeSpan::FromSeconds(seconds)), text) << seconds;
}

TEST_F(TextWidgetsTest, LevelsHaveOneSpaceBeforeTheNumber) {
    EXPECT_EQ(LevelText("Lv. {0}", 7), "Lv. 7");
    TableManager::SetLanguages([] { return SupportLanguage::Language::Hindi; },
                               [] { return SupportLanguage::Language::English; });
    EXPECT_EQ(LevelText("Lv. {0}", 7), "स्तर 7");
    EXPECT_EQ(LevelText("LV.{0} (Max)", 7), "स्तर 7 (सबसे ऊपर)");
    TableManager::SetLanguages([] { return SupportLanguage::Language::English; },
                               [] { return SupportLanguage::Language::English; });
}

TEST_F(TextWidgetsTest, IconAndTextAreCentredTogether) {
    auto& icon = scene.Create("Icon").Add<UIWidget>();
    icon.SetSize({40, 40});
    icon.Object().Add<BesideText>();
    for (auto text : {"Map", "Zur Landkarte"}) {
        label->SetText(text);
        BeforeDraw::CallAll();
        const float half = label->TextSize().x / 2, left = icon.Object().Position().x - 20;
        EXPECT_NEAR(label->Object().Position().x + half, -left, 0.01) << text;
        EXPECT_NEAR(label->Object().Position().x - half, left + 48, 0.01) << text;
    }
}

TEST_F(TextWidgetsTest, OnlyClocksUpdateByThemselves) {
    using enum UpdateTimeLabel::eType;
    DateTime end = Util::GetCurrentTime().AddSeconds(7200);
    auto& words = UpdateTimeLabel::Add(label->Object(), end, Remain);
    words.ChangeOptionLanguageId(9);
    EXPECT_EQ(label->Text(), "Ends in 2 hours");
    EXPECT_EQ(&UpdateTimeLabel::Add(label->Object(), end, InstantShopTime), &words);
    EXPECT_EQ(label->Text(), "Ends in 2 hours") << "it keeps its type";

    auto& clock = scene.Create("Clock").Add<UILabel>();
    UpdateTimeLabel::Add(clock.Object(), end, InstantShopTime).UpdateSeconds(0.3f);
    Frame();
    Clock::Hold(DateTime(2024, 5, 10, 14, 0, 1));
    Frame(30);
    EXPECT_EQ(clock.Text(), "00:00:00");
    EXPECT_EQ(label->Text(), "Ends in 2 hours");
    words.UpdateTime();
    EXPECT_EQ(label->Text(), "over");
}

TEST_F(TextWidgetsTest, ARadioGroupHasOneSelectedOption) {
    content.Write("Tabs.xml", R"(
        <panel depth="5">
            <RadioGroup/>
            <object name="A" at="-200 0"><sprite name="On"/><button name="Off" size="100 100"/></object>
            <object name="B"><sprite name="On"/><button name="Off" size="100 100"/></object>
            <object name="C" at="200 0"><sprite name="On"/><button name="Off" size="100 100"/></object>
        </panel>)");
    auto& tabs = Templates::Get("Tabs")->Make(SceneBase::CurrentRoot());
    auto& group = *tabs.Get<RadioGroup>();
    std::string reports;
    auto shown = [&] {
        std::string all;
        for (auto* option : tabs.Children())
            if (option->IsActive()) all += option->Name() + (option->Child("On").IsActive() ? "+ " : " ");
        return all;
    };
    auto take = [&] { return std::exchange(reports, ""); };
    group.Init(2, {&group, [&](const std::string& name) { reports += name; }});
    EXPECT_EQ(take(), "");
    Frame();
    EXPECT_EQ(take(), "C");

    Finger().Tap({});
    Frame();
    EXPECT_EQ(take(), "B");
    EXPECT_EQ(shown(), "A B+ C ");
    group.ManualSelectMenu("A");
    Frame(2);
    EXPECT_EQ(shown(), "A+ B C ");
    EXPECT_EQ(take(), "");
    group.FixMenu("C");
    Frame();
    EXPECT_EQ(shown(), "C+ ");
    group.ReleaseFixFilter();
    EXPECT_EQ(shown(), "A B C+ ");
    EXPECT_EQ(take(), "C");

    tabs.SetActive(false);
    group.ManualSelect("A");
    Frame(2);
    EXPECT_EQ(take(), "");
    tabs.SetActive(true);
    EXPECT_EQ(shown(), "A+ B C ");
}

TEST_F(TextWidgetsTest, ALabelHasOnlyOneShadowAndOpensItsLinks) {
    label->SetText("Good evening");
    auto& shadow = label->Object().Add<IsShadowLabel>();
    shadow.Make();
    shadow.Make();
    Frame(2);
    ASSERT_EQ(label->Object().ChildCount(), 1);
    EXPECT_EQ(label->Object().Child("Shadow").Get<UILabel>()->Text(), "Good evening");

    auto& link = SceneBase::CurrentRoot().Create("Link");
    auto& text = link.Add<UILabel>();
    text.SetSize({400, 60});
    text.SetText("[url=https://a.example]Read the whole long story[/url]");
    link.Add<BoxCollider>();
    std::string opened;
    link.Add<ClickLabel>().SetDelegate({&text, [&](const std::string& url) { opened += url; }});
    Finger().Tap({});
    EXPECT_EQ(opened, "https://a.example");
    Finger().Tap({190, 0});
    EXPECT_EQ(opened, "https://a.example") << "beside the text";
}

TEST_F(TextWidgetsTest, AToolTipWiderThanTheScreenIsCentred) {
    content.Write("Common/Prefab_ToolTip.xml", R"(
        <panel>
            <button name="Background" size="900 64"><label name="Label" size="284 32"/></button>
        </panel>)");
    SimpleToolTip::Add(scene).Show({300, 0}, "wide");
    EXPECT_EQ(scene.Child("SimpleToolTip/Background").WorldPosition().x, 0);
}

}  // namespace
