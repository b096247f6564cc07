#include <gtest/gtest.h>
#include "engine/device/Device.h"

#include <SDL_stdinc.h>

#include "support/LogLines.h"
#include "support/TestFolder.h"

TEST(Device, DescribesThePhone) {
    TestFolder folder;
    Device::Start({.dataFolder = folder.path / "new" / "data", .locale = "ko_KR.UTF-8", .isOffscreen = true});
    EXPECT_TRUE(Device::IsAndroid() && Device::IsMobile());
    EXPECT_GT(Device::SystemMemory(), 0);
    EXPECT_EQ(Device::Language() + "/" + Device::Country(), "ko/KR");
    auto id = Device::Id();
    EXPECT_EQ(id.size(), 32u);

    Device::Start({.dataFolder = folder.path / "new" / "data", .locale = "C.UTF-8", .isEditor = true});
    EXPECT_FALSE(Device::IsAndroid() || Device::IsMobile());
    EXPECT_EQ(Device::Language() + "/" + Device::Country(), "/");
    EXPECT_EQ(Device::Id(), id);

    folder.Write("new/data/device-id", "../damaged");
    Device::Start({.dataFolder = folder.path / "new" / "data"});
    EXPECT_NE(Device::Id(), id);
    EXPECT_EQ(Device::Id().size(), 32u);

    Device::SetClipboard("text");
    EXPECT_EQ(Device::Clipboard(), "text");
}

TEST(Device, OpensOnlyWebAndMailAddresses) {
    TestFolder folder;
    Device::Start({.dataFolder = folder.path, .isOffscreen = true});
    std::vector<std::string> opened;
    Device::SetUrlOpener([&](const std::string& url) { return opened.push_back(url), true; });
    for (auto url :
         {"https://a.b/?c=d", "HTTP://a", "mailto:a@b.c?subject=d", "mailto:a.b+c@d-e.f?subject=A%20d&body=e"})
        EXPECT_TRUE(Device::OpenUrl(url)) << url;
    LogLines log;
    for (auto url : {"file:///etc/passwd", "/bin/sh", "-x", "", "javascript:1", "httpsx://a", " https://a", "intent:a",
                     "mailto:a@b.c?attach=/etc/passwd", "mailto:a@b.c?body=d&Attach=/etc/passwd",
                     "mailto:a@b.c?subject=d,attachment='/etc/passwd'", "mailto:a@b.c',attachment='/etc/passwd",
                     "mailto:a@b.c%27,attachment=%27/etc/passwd"})
        EXPECT_FALSE(Device::OpenUrl(url)) << url;
    EXPECT_EQ(opened.size(), 4u);
}

TEST(Device, RefusesToStartWithoutADataFolder) {
    // Runs in a process of its own, because it changes the environment variables.
    auto startWithoutFolder = [] {
        SDL_setenv("XDG_DATA_HOME", "/dev/null", true);  // SDL 3 keeps an environment of its own
        try {
            Device::Start({.isOffscreen = true});
        } catch (const std::runtime_error&) {
            _exit(3);
        }
        _exit(0);
    };
    EXPECT_EXIT(startWithoutFolder(), testing::ExitedWithCode(3), "");
}
