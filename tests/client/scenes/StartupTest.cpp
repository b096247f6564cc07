#include <map>
#include "base/program/Settings.h"
#include "client/core/Config.h"
#include "client/core/Option.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/scenes/InstallScenes.h"
#include "engine/objects/Scenes.h"
#include "engine/widgets/UILabel.h"
#include "support/client/FrameFixture.h"
#include "tables/TableManager.h"
#include "tables/Tables.h"
#include "tables/battle/DesignTowerSkill.h"

namespace {

class StartupTest : public FrameFixture {
protected:
    StartupTest() {
        Settings::Load();
        RegisterTables();
        InstallScenes();
        TableManager::SetSource([this](std::string_view) { return tables; });
        TableManager::ClearData();
        content.Write("Config.xml", R"(<Root><Config ConfigName="KOREA_AOS_LIVE" ConfigURL="http://here/environment"
            ConnectConfigURL="http://here/connect"/></Root>)");
        answer = [this](const WebRequest& request) {
            const std::string name = request.Url().substr(request.Url().rfind('/') + 1);
            return WebAnswer{.status = 200, .body = name == damaged ? "<html>Welcome to our hotel" : files[name]};
        };
    }
    ~StartupTest() override {
        Config::InitEnvironmentConfig("<Root/>");
        Config::InitConnectConfig("<Root/>");
        TableManager::ClearData();
    }

    // Returns whether a message box is open whose button leads to the title.
    bool LeadsBackToTheTitle() {
        Frame(200);
        if (auto* text = Scenes::Current().FindDeep("Msg")) said = text->Get<UILabel>()->Text();
        if (!MsgBox::Instance().CloseTopMsg()) return false;
        Frame(200);
        return SceneDirector::GetLastScene() == "Title" && !MsgBox::Instance().CheckOpenPopup();
    }

    std::vector<TableFile> tables;
    std::string damaged;  // name of the download that is damaged
    std::string said;     // text of the last box
    std::map<std::string, std::string> files = {
        {"environment", R"(<Root><a Environment="PATCH_BASE_URL" Value="http://here/"/></Root>)"},
        {"AssetBundleCRC.xml", "<Root/>"},
        {"connect", "<Root/>"}};
};

TEST_F(StartupTest, AnInvalidConfigurationShowsAnErrorBox) {
    Enter("Main");
    for (std::string name : {"environment", "AssetBundleCRC.xml", "connect"}) {
        SCOPED_TRACE(name);
        damaged = name;
        SceneDirector::ChangeScene("Login", SceneDirector::LoadingType::FadeEffect);
        EXPECT_TRUE(LeadsBackToTheTitle());
    }
}

TEST_F(StartupTest, ADamagedTableShowsAnErrorBox) {
    content.Write("Scene/Start.xml", R"(<object><TitleScene/><panel name="Root"/></object>)");
    tables = {{"Item", "<Root><a id='many'/></Root>"}};
    Enter("Main");
    SceneDirector::ChangeScene("Start", SceneDirector::LoadingType::FadeEffect);
    EXPECT_TRUE(LeadsBackToTheTitle());
    EXPECT_TRUE(said.starts_with("Some of the game's data is damaged.")) << said;

    tables.insert(tables.begin(), {"CommonLanguage", "<Root><t id='100019' english='Try again'/></Root>"});
    SceneDirector::ChangeScene("Start", SceneDirector::LoadingType::FadeEffect);
    EXPECT_TRUE(LeadsBackToTheTitle());
    EXPECT_EQ(said, "Try again") << "the game's own text once it is loaded";
}

TEST_F(StartupTest, ChangingTheAccountResetsAllTextsToTheDevicesLanguage) {
    tables = {{"language", "<Root><t id='1' english='Arrows' korean='화살'/></Root>"},
              {"towerSkill", "<Root><a id='1' type='1' description='1'/></Root>"}};
    Option::SetLanguage(SupportLanguage::Language::Korean);
    TableManager::LoadData();
    auto& description = TableManager::Get<DesignTowerSkill>().GetData(1)->_replaceDescription;
    ASSERT_EQ(description, "화살");
    Option::ChangeAccount("wren");
    EXPECT_EQ(description, "Arrows");
}

}  // namespace
