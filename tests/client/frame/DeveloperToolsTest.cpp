#include "base/program/Settings.h"
#include "client/core/Option.h"
#include "client/frame/developer/NetSimulator.h"
#include "client/frame/developer/ServerSelect.h"
#include "client/frame/windows/SceneDirector.h"
#include "engine/controls/UIInput.h"
#include "engine/device/Device.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/widgets/UILabel.h"
#include "support/Finger.h"
#include "support/client/FrameFixture.h"

class DeveloperToolsTest : public FrameFixture {
protected:
    DeveloperToolsTest() {
        Settings::Load();
        content.Write("Config.xml", R"(<Root>
            <Config ConfigName="KOREA_AOS_LIVE" ConfigURL="http://live"/>
            <Config ConfigName="KOREA_AOS_DEV" ConfigURL="http://dev/{0}.{1}"/>
            <Config ConfigName="KOREA_AOS_QA" ConfigURL="http://qa"/>
        </Root>)");
        content.Write("Select.xml", R"(
            <object name="ServerList">
                <button name="Main" size="400 60"> <label name="Name" size="400 60"/> </button>
                <object name="URL"> <object name="Background"> <label name="Label"/> </object> </object>
                <button name="DropDown" size="400 60" active="false"> <label name="Name" size="400 60"/> </button>
            </object>)");
        Enter("Main");
    }

    SceneObject& MakeSelect(bool isEditor) {
        Device::Start({.dataFolder = folder.path, .isEditor = isEditor, .isOffscreen = true});
        auto& made = Templates::Get("Select")->Make(Scenes::Current().Child("Root"));
        made.Add<ServerSelect>().init();
        return made;
    }

    TestFolder folder;
};

TEST_F(DeveloperToolsTest, AConfigurationIsChosenFromTheList) {
    EXPECT_FALSE(MakeSelect(false).IsActive()) << "not on a phone";
    auto& made = MakeSelect(true);
    EXPECT_EQ(Option::GetOption(Option::OptionType::SelectedConfig, ""), "KOREA_AOS_DEV");
    EXPECT_EQ(made.Child("URL/Background/Label").Get<UILabel>()->Text(), "http://dev/1.21");
    EXPECT_EQ(made.Child("Main/Name").Get<UILabel>()->Text(), "KOREA_AOS_DEV");

    Finger finger;
    finger.Tap({0, 0});
    ASSERT_TRUE(made.Child("ComboList").IsActive());
    finger.Tap(made.Child("ComboList/0").WorldPosition());
    EXPECT_FALSE(made.Child("ComboList").IsActive());
    EXPECT_FALSE(SceneDirector::Instance().IsChangeScene()) << "it was chosen already";

    finger.Tap({0, 0});
    finger.Tap(made.Child("ComboList/1").WorldPosition());
    EXPECT_EQ(Option::GetOption(Option::OptionType::SelectedConfig, ""), "KOREA_AOS_QA");
    EXPECT_EQ(SceneDirector::GetLastScene(), "Title");
}

TEST_F(DeveloperToolsTest, RequestsAreDelayedByTheTypedValue) {
    auto& simulator = NetSimulator::Instance();
    auto& object = simulator.Object();
    for (auto [typed, delay] : {std::pair{"250", 250}, {"abc", 0}, {"", 0}}) {
        object.GetBelow<UIInput>()->SetValue(typed);
        EXPECT_EQ(simulator.GetDelayValue(), delay) << typed;
    }
    simulator.SetElapseValue("WWWConnect", 31);
    simulator.SetElapseValue("WWWMissionProgress", 7);
    EXPECT_EQ(object.FindDeep("Elapse")->Get<UILabel>()->Text(), "[WWWConnect:31 ms]");
}
