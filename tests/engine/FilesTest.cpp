#include <gtest/gtest.h>

#include <chrono>
#include "engine/files/Files.h"

#include <sys/stat.h>

#include "engine/animation/Clip.h"
#include "engine/drawing/Picture.h"
#include "engine/drawing/Pictures.h"
#include "engine/files/Pack.h"
#include "engine/objects/Template.h"
#include "engine/objects/Theme.h"
#include "support/LogLines.h"
#include "support/TestZip.h"

namespace fs = std::filesystem;

class FilesTest : public testing::Test {
protected:
    void SetUp() override {
        Files::RemoveRoots();
        folder.Write("secret.txt", "secret");
        folder.Write("content/Common/A.xml", "a");
        folder.Write("content/Common/Xml/B.xml", "b");
        Files::AddRoot(folder.path / "content");
    }
    void TearDown() override { Files::RemoveRoots(); }

    TestFolder folder;
};

TEST_F(FilesTest, TheRootAddedLastIsSearchedFirst) {
    auto zip = MakeShared<const std::string>(TestZip({{"Common/A.xml", "packed"}, {"Common/C.xml", "c"}}));
    auto pack = Pack::Open(zip, "common.zip");
    Files::AddRoot(pack);
    EXPECT_EQ(*Files::Read("Common/A.xml"), "packed");
    EXPECT_EQ(*Files::Read("Common/Xml/B.xml"), "b");
    EXPECT_EQ(Files::List("Common/"), (std::vector<std::string>{"Common/A.xml", "Common/C.xml", "Common/Xml/B.xml"}));

    Files::RemoveRoot(pack);
    EXPECT_EQ(*Files::Read("Common/A.xml"), "a");
    EXPECT_FALSE(Files::Read("Common/C.xml"));
}

TEST_F(FilesTest, ChangingTheRootsReloadsWhatWasRead) {
    LogLines log;
    auto old = Templates::Find("Common/A");
    EXPECT_FALSE(Clips::Find("Common/Open"));
    EXPECT_TRUE(Pictures::Get("Common/star")->IsStandIn());
    EXPECT_FALSE(Theme::ParseColor("ember"));

    folder.Write("more/Common/A.xml", "<object name='new'/>");
    folder.Write("more/Common/Open.clip.xml", "<clip/>");
    folder.Write("more/Common/star.svg", "<svg width='4' height='4'/>");
    folder.Write("more/Look/look.xml", "<look><color name='ember' value='#ffffff'/></look>");
    Files::AddRoot(folder.path / "more");
    EXPECT_NE(Templates::Find("Common/A"), old);
    EXPECT_TRUE(Clips::Find("Common/Open"));
    EXPECT_FALSE(Pictures::Get("Common/star")->IsStandIn());
    EXPECT_TRUE(Theme::ParseColor("ember"));
}

TEST_F(FilesTest, APathOutsideTheRootIsNotFound) {
    auto content = folder.path / "content";
    fs::create_symlink(folder.path / "secret.txt", content / "link.txt");
    fs::create_directory_symlink(folder.path, content / "up");
    fs::create_symlink("Common/A.xml", content / "inside.xml");
    ASSERT_EQ(mkfifo((content / "pipe").c_str(), 0600), 0);

    for (auto path :
         {"../secret.txt", "Common/../../secret.txt", "link.txt", "up/secret.txt", "Common", "", "pipe", "none"})
        EXPECT_FALSE(Files::Read(path)) << path;
    EXPECT_FALSE(Files::Read((folder.path / "secret.txt").string()));
    EXPECT_FALSE(Files::Read(std::string_view("Common/A.xml\0.png", 17)));
    EXPECT_EQ(*Files::Read("inside.xml"), "a");
    EXPECT_EQ(Files::List(""), (std::vector<std::string>{"Common/A.xml", "Common/Xml/B.xml", "inside.xml"}));
    for (auto path : {"..", "up", "/", "none"}) EXPECT_TRUE(Files::List(path).empty()) << path;
}

TEST_F(FilesTest, SavesAtomicallyForTheOwnerOnly) {
    auto file = folder.Write("state", "old");
    ASSERT_TRUE(Files::Save(file, "new"));
    EXPECT_EQ(*Files::Load(file), "new");
    EXPECT_EQ(fs::status(file).permissions(), fs::perms::owner_read | fs::perms::owner_write);

    LogLines log;
    EXPECT_FALSE(Files::Save(folder.path / "none" / "state", "x"));
    EXPECT_FALSE(Files::Save(folder.path / "content", "x")) << "a folder is in the way";
    EXPECT_EQ(log.lines.size(), 2u);
    EXPECT_EQ(std::distance(fs::directory_iterator(folder.path), {}), 3) << "no half-written file is left";
}

TEST_F(FilesTest, OldUnfinishedFilesOfAKilledProgramAreRemoved) {
    auto old = folder.Write("state.unfinished-abcdef", "ha"), young = folder.Write("state.unfinished-ghijkl", "ha");
    fs::last_write_time(old, fs::file_time_type::clock::now() - std::chrono::minutes(5));
    Files::RemoveUnfinished(folder.path);
    EXPECT_FALSE(fs::exists(old));
    EXPECT_TRUE(fs::exists(young));
    EXPECT_TRUE(fs::exists(folder.path / "secret.txt"));
}
