#include <gtest/gtest.h>
#include "client/core/Config.h"

#include "base/text/TextFormat.h"
#include "base/time/Clock.h"
#include "base/time/GameClock.h"

class ConfigTest : public testing::Test {
protected:
    ~ConfigTest() override {
        Config::InitEnvironmentConfig("<Root/>");
        Config::InitConnectConfig("<Root/>");
        Config::InitParticialConnectConfig("<Root/>");
        Config::InitAssetCRCConfig("<Root/>");
    }
};

TEST_F(ConfigTest, PartialValuesOverrideThoseOfTheConnection) {
    Config::InitConnectConfig(R"(<Root><a Name="HTTPS" Value="1"/>
        <!-- <a Name="HTTPS" Value="0"/> --><b Name="DEFAULT_IP" Value="live"/></Root>)");
    EXPECT_EQ(Config::GetConnectConfig("DEFAULT_IP"), "live");
    Config::InitParticialConnectConfig(R"(<Root><a Name="DEFAULT_IP" Value="test"/></Root>)");
    EXPECT_EQ(Config::GetConnectConfig("DEFAULT_IP"), "test");
    EXPECT_EQ(Config::GetConnectConfig("HTTPS"), "1");
    EXPECT_EQ(Config::GetConnectConfig("absent"), "");
}

TEST_F(ConfigTest, InvalidNumbersReadAsTheDefault) {
    for (auto [text, number] : {std::pair{"1", 1}, {" 12 ", 12}, {"", 7}, {"  ", 7}, {"abc", 7}, {"99999999999", 7}}) {
        Config::InitEnvironmentConfig(FormatText(R"(<Root><a Environment="key" Value="{0}"/></Root>)", text));
        EXPECT_EQ(Config::GetEnvironmentConfig("key", 7), number) << text;
    }
    EXPECT_EQ(Config::GetEnvironmentConfig("absent", 7), 7);
}

TEST_F(ConfigTest, KeepsTheOldValuesWhenAFileIsInvalid) {
    Config::InitEnvironmentConfig(R"(<Root><a Environment="key" Value="old"/></Root>)");
    for (auto text : {"", "Please log in to the hotel's network", "<html><body>Log in</body></html>", "<Root><a",
                      R"(<Root><a Environment="key" Value="new"/><a Environment="key" Value="newer"/></Root>)"}) {
        EXPECT_ANY_THROW(Config::InitEnvironmentConfig(text)) << text;
        EXPECT_EQ(Config::GetEnvironmentConfig("key"), "old") << text;
    }
}

TEST_F(ConfigTest, ChecksumsAreKeptByPlatformAndTheFirstOneCounts) {
    Config::InitAssetCRCConfig(R"(<Root>
        <a platform="1" Key="common" Value="11"/>
        <a platform="1" Key="common" Value="12"/>
        <a platform="2" Key="common" Value="21"/>
        <a Key="common" Value="1"/>
    </Root>)");
    EXPECT_EQ(Config::_dicAssetCRCConfig.size(), 3u);
    for (auto [platform, value] : {std::pair{0, "1"}, {1, "11"}, {2, "21"}})
        EXPECT_EQ(Config::_dicAssetCRCConfig.at(uint8_t(platform)).at("common"), value);
}

TEST_F(ConfigTest, SetsWhichTimeTheGameClockFollows) {
    const DateTime server(2024, 3, 7, 12);
    Util::SetServerTime(server);
    Clock::Hold(DateTime(2030, 1, 1));
    Util::SetServerTime(server);
    Config::InitEnvironmentConfig(R"(<Root><a Environment="SERVERTIME_ENABLE" Value="1"/></Root>)");
    EXPECT_EQ(Util::GetCurrentTime(), server);
    Config::InitEnvironmentConfig("<Root/>");
    EXPECT_EQ(Util::GetCurrentTime(), DateTime(2030, 1, 1, 9));
    Util::SetServerTime(DateTime::MinValue);
    Clock::Release();
}
