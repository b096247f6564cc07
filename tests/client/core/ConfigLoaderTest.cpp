#include "client/core/ConfigLoader.h"

#include "base/program/Settings.h"
#include "base/text/TextFormat.h"
#include "client/core/Config.h"
#include "client/core/Option.h"
#include "client/program/Program.h"
#include "engine/EngineLoop.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/web/Web.h"
#include "support/EngineFixture.h"
#include "support/ScriptedTransport.h"

using eType = ConfigLoader::eType;

namespace {

// Records the result of a download.
class Listener : public Component {
public:
    ConfigLoader::ResultDownLoadConfig Hear() { return {this, &Listener::OnResult}; }

    int reports = 0;
    bool isResult = false;
    std::string text;

private:
    void OnResult(bool isNowResult, const std::string& strResult) {
        ++reports;
        isResult = isNowResult;
        text = strResult;
    }
};

}  // namespace

class ConfigLoaderTest : public EngineFixture {
protected:
    ConfigLoaderTest() : listener(scene.Add<Listener>()) {
        Device::Start({.dataFolder = content.path, .isOffscreen = true});
        Settings::Load();
        content.Write("Config.xml", R"(<Root>
            <Other ConfigName="KOREA_AOS_LIVE" ConfigURL="http://wrong"/>
            <Config ConfigName="KOREA_AOS_DEV" ConfigURL="http://wrong"/>
            <Config ConfigName="KOREA_AOS_LIVE" ConfigURL="http://here/{0}.{1}.{2}" ConnectConfigURL="http://here/c{0}"/>
            <Config ConfigName="KOREA_AOS_LIVE" ConfigURL="http://wrong"/>
        </Root>)");
        Web::Start(std::make_unique<ScriptedTransport>([this](const WebRequest& request) {
            ++requests;
            EXPECT_EQ(request.Options().headers, std::vector<std::string>{"Cache-Control: no-store"});
            EXPECT_EQ(request.Url(), url);
            return answer;
        }));
    }
    ~ConfigLoaderTest() override {
        Config::InitEnvironmentConfig("<Root/>");
        Web::Stop();
        Preferences::Stop();
    }

    // Runs frames until the result arrives. Returns how many requests it took.
    int Requests() {
        requests = 0;
        int reports = listener.reports;
        for (int i = 0; i < 200 && listener.reports == reports; ++i) Frame();
        Frame(10);
        EXPECT_EQ(listener.reports, reports + 1);
        return requests;
    }

    TestContent content;
    Listener& listener;
    std::string url = "http://here/1.21.0";
    std::optional<WebAnswer> answer = WebAnswer{.status = 200, .body = "text"};
    int requests = 0;
};

TEST_F(ConfigLoaderTest, DownloadsTheFileForThisBuildAndVersion) {
    ConfigLoader::Instance().GetDownLoadConfig(eType::Envrionment, listener.Hear());
    EXPECT_EQ(Requests(), 1);
    EXPECT_TRUE(listener.isResult);
    EXPECT_EQ(listener.text, "text");
    EXPECT_EQ(ConfigLoader::GetConfigURL(eType::Connect, 3, 2, 1), "http://here/c3");
}

// If the server is down, too slow or out of order, the loader tries 21 times and reports to the caller once.
TEST_F(ConfigLoaderTest, RetriesBeforeGivingUp) {
    auto& loader = ConfigLoader::Instance();
    for (auto& failure : {WebAnswer{.error = "connection refused"}, WebAnswer{.error = "timed out"},
                          WebAnswer{.status = 503, .body = "busy"}}) {
        answer = failure;
        url = "http://here/1.21.0";
        loader.GetDownLoadConfig(eType::Envrionment, listener.Hear());
        EXPECT_EQ(Requests(), 21) << failure.error;
        EXPECT_FALSE(listener.isResult);
        EXPECT_EQ(listener.text, "");

        // Another file resets the count.
        url = "http://here/c1";
        loader.GetDownLoadConfig(eType::Connect, listener.Hear());
        EXPECT_EQ(Requests(), 21);
    }

    // A success doesn't.
    answer = WebAnswer{.status = 200};
    loader.GetDownLoadConfig(eType::Connect, listener.Hear());
    EXPECT_EQ(Requests(), 1);
    EXPECT_TRUE(listener.isResult);
    answer = WebAnswer{.error = "connection refused"};
    loader.GetDownLoadConfig(eType::Connect, listener.Hear());
    EXPECT_EQ(Requests(), 1);
}

TEST_F(ConfigLoaderTest, ThePartialConnectionConfigMayBeMissing) {
    Config::InitEnvironmentConfig(R"(<Root>
        <a Environment="PATCH_BASE_URL" Value="http://patch/"/><a Environment="PATH_ANDROID" Value="android/"/></Root>)");
    url = "http://patch/android/ConnectConfig.xml";
    answer = WebAnswer{.status = 404, .body = "not found"};
    ConfigLoader::Instance().GetDownLoadParticialConnectConfig(listener.Hear());
    EXPECT_EQ(Requests(), 1);
    EXPECT_TRUE(listener.isResult);
    EXPECT_EQ(listener.text, "");
}

TEST_F(ConfigLoaderTest, IPhonesUseTheirOwnPatchFolder) {
    Config::InitEnvironmentConfig(R"(<Root><a Environment="PATCH_BASE_URL" Value="http://patch/"/>
        <a Environment="PATH_ANDROID" Value="android/"/><a Environment="PATH_IOS" Value="ios/"/></Root>)");
    url = "http://patch/ios/AssetBundleCRC.xml";
    answer = WebAnswer{.status = 200};
    Device::SetIPhone(true);
    ConfigLoader::Instance().GetAssetBundleCRCConfig(listener.Hear());
    Device::SetIPhone(false);
    EXPECT_EQ(Requests(), 1);
}

TEST_F(ConfigLoaderTest, ABuildWithoutAnAddressFailsAtOnce) {
    content.Write("Config.xml", "<Root/>");
    Option::SetOption(Option::OptionType::SelectedConfig, "chosen");
    ConfigLoader::Instance().GetDownLoadConfig(eType::Envrionment, listener.Hear());
    EXPECT_EQ(listener.reports, 1);
    EXPECT_FALSE(listener.isResult);
    EXPECT_EQ(Option::GetOption(Option::OptionType::SelectedConfig, "?"), "");
}

TEST_F(ConfigLoaderTest, ADeveloperCanChooseAConfiguration) {
    content.Write("Config.xml", R"(<Root><Config ConfigName="Mine" ConfigURL="http://mine"/></Root>)");
    Option::SetOption(Option::OptionType::SelectedConfig, "Mine");
    EXPECT_EQ(ConfigLoader::GetConfigURL(eType::Envrionment, 1, 2, 3), "");
    Device::Start({.dataFolder = content.path, .isEditor = true, .isOffscreen = true});
    EXPECT_EQ(ConfigLoader::GetConfigURL(eType::Envrionment, 1, 2, 3), "http://mine");

    content.Write("Config.xml", R"(<Root>
        <Config ConfigName="Mine" ConfigURL="http://mine"/>
        <Config ConfigName="KOREA_AOS_LIVE" ConfigURL="http://here" ConnectConfigURL="http://here/c"/></Root>)");
    url = "http://here/c";
    ConfigLoader::Instance().GetDownLoadConfig(eType::Connect, listener.Hear());
    EXPECT_EQ(Requests(), 1) << "a choice without an address is ignored";
    EXPECT_EQ(ConfigLoader::GetConfigURL(eType::Envrionment, 1, 2, 3), "http://here") << "and it is forgotten";
    Device::Start({.dataFolder = content.path, .isOffscreen = true});
}

// The whole chain, from the built-in list to the address of the game's own server.
TEST(Configuration, LeadsTheProgramToItsServer) {
    TestFolder folder;
    LogLines log;
    Program program({.isOffscreen = true, .dataFolder = folder.path});
    auto& listener = Scenes::Kept().Create("Listener").Add<Listener>();
    auto& loader = ConfigLoader::Instance();
    auto next = [&, reports = 0]() mutable {
        ++reports;
        for (int i = 0; i < 100 && listener.reports < reports; ++i) EngineLoop::Next();
        EXPECT_TRUE(listener.isResult) << reports;
        return listener.text;
    };

    loader.GetDownLoadConfig(eType::Envrionment, listener.Hear());
    Config::InitEnvironmentConfig(next());
    loader.GetDownLoadParticialConnectConfig(listener.Hear());
    Config::InitParticialConnectConfig(next());
    loader.GetAssetBundleCRCConfig(listener.Hear());
    Config::InitAssetCRCConfig(next());
    loader.GetDownLoadConfig(eType::Connect, listener.Hear());
    Config::InitConnectConfig(next());

    EXPECT_TRUE(Config::_dicAssetCRCConfig.at(1).contains("common"));
    auto port = Config::GetConnectConfig("DEFAULT_PORT");
    EXPECT_EQ("http://" + FormatText(Config::GetConnectConfig("DEFAULT_IP"), port), Program::ServerUrl() + "/");
    auto ping = Web::Get(FormatText(Config::GetConnectConfig("PING_IP"), port));
    EXPECT_TRUE(Web::WaitAll(5));
    EXPECT_EQ(ping->Body(), "pong");
    Config::InitEnvironmentConfig("<Root/>");
}
