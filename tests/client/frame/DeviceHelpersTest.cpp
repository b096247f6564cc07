#include "client/frame/screen/DeviceHelpers.h"

#include "support/EngineFixture.h"

class DeviceHelpersTest : public EngineFixture {
protected:
    DeviceHelpersTest() {
        Device::Start({.dataFolder = folder.path, .isOffscreen = true});
        Device::SetUrlOpener([this](const std::string& url) {
            opened = url;
            return true;
        });
    }

    TestFolder folder;
    TestContent content;
    std::string opened;
};

TEST_F(DeviceHelpersTest, AnEmailIsEscapedAndItsTextIsNotLogged) {
    Util::OpenEmail("help@here", "A question", "code 7KQ2 & more");
    EXPECT_EQ(opened, "mailto:help@here?subject=A%20question&body=code%207KQ2%20%26%20more");
    EXPECT_EQ(log.Count("7KQ2"), 0);
    Util::OpenEmail("help@here", "", "");
    EXPECT_EQ(opened, "mailto:help@here?subject=&body=");
    opened.clear();
    Util::OpenEmail("", "A question", "");
    EXPECT_EQ(opened, "");
}

TEST_F(DeviceHelpersTest, ATabletHasALargeScreen) {
    for (auto [width, height, isTablet] :
         {std::tuple{2560, 1600, true}, {1920, 1080, true}, {1600, 900, false}, {700, 700, false}}) {
        Device::SetScreenSize(width, height);
        EXPECT_EQ(Util::IsTablet(), isTablet) << width;
    }
}

TEST_F(DeviceHelpersTest, OnlyAnIPhoneOrIPadHasAnIOSVersion) {
    EXPECT_EQ(Util::GetiOSVersion("iOS 17.4"), 17);
    EXPECT_EQ(Util::GetiOSVersion("iPadOS 9.3"), 9);
    EXPECT_EQ(Util::GetiOSVersion(), 0);
}

TEST_F(DeviceHelpersTest, BuildNumbersCountFromTheInitialValue) {
    EXPECT_EQ(Util::GetBuildNumber(), 1);
    for (auto [manifest, number] : {std::pair{R"({"buildNumber":100133})", 123},
                                    {R"({"buildNumber":57})", 57},
                                    {R"({"buildNumber":0})", 1},
                                    {"{}", 1},
                                    {"{", 0}}) {
        content.Write("BuildManifest.json", manifest);
        EXPECT_EQ(Util::GetBuildNumber(), number) << manifest;
    }
}
