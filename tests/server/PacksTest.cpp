#include "server/Packs.h"

#include "support/TestFolder.h"

namespace fs = std::filesystem;

TEST(Packs, TheSameContentMakesTheSamePack) {
    TestFolder folder;
    auto file = folder.Write("content/Common/UI/a.xml", "<a/>");
    folder.Write("content/Config.xml", "<Root/>");
    folder.Write("content/Common/README.md", "for who writes it");
    const char* paths[] = {"Config.xml", "Common"};
    auto make = [&, number = 0]() mutable {
        auto pack = folder.path / std::to_string(++number) / "common.zip";
        Packs::Make(pack, folder.path / "content", paths);
        return Packs(folder.path / std::to_string(number)).Checksums();
    };

    auto checksums = make();
    EXPECT_EQ(checksums.size(), 1U);
    EXPECT_TRUE(checksums.contains("common"));
    fs::last_write_time(file, fs::file_time_type::clock::now() - std::chrono::hours(100));
    folder.Write("content/Common/README.md", "changed");
    EXPECT_EQ(make(), checksums);
    folder.Write("content/Common/UI/a.xml", "<b/>");
    EXPECT_NE(make(), checksums);
    EXPECT_THROW(Packs::Make(folder.path / "none.zip", folder.path / "none", paths), std::exception);
}
