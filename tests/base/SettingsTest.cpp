#include <gtest/gtest.h>
#include "base/program/Settings.h"

#include "support/TestFolder.h"

TEST(Settings, ReadsNamesAndValues) {
    TestFolder folder;
    Settings::Load(folder.Write("settings.txt", "# KEY = none\n\n KEY =  a = b # c \r\nEMPTY=\n"));
    EXPECT_EQ(Settings::Get("KEY"), "a = b # c");
    EXPECT_EQ(Settings::Get("EMPTY"), "");
    EXPECT_THROW(Settings::Get("# KEY"), std::out_of_range);
}

TEST(Settings, ErrorsDoNotRevealContents) {
    TestFolder folder;
    Settings::Load(folder.Write("good.txt", "KEY = old"));
    try {
        Settings::Load(folder.Write("bad.txt", "KEY = new\nsecret"));
        FAIL();
    } catch (const std::runtime_error& error) {
        EXPECT_TRUE(std::string(error.what()).ends_with("bad.txt:2 has no \"=\"")) << error.what();
    }
    EXPECT_EQ(Settings::Get("KEY"), "old") << "a bad file changes nothing";
    EXPECT_THROW(Settings::Load(folder.path / "missing.txt"), std::runtime_error);
}
