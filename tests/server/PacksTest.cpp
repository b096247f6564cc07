#include <gtest/gtest.h>

#include <chrono>
#include "server/Packs.h"

#include "support/TestFolder.h"
#include "tables/TableManager.h"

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

TEST(Packs, TheTextsOfAllLanguagesAreMergedIntoOneTable) {
    TestFolder folder;
    folder.Write("content/XmlConvert/language-shop.xml",
                 R"(<Root><Text id="7" english="A &lt;lamp&gt;&#10;lit"/><Text id="8" english="Out"/>
                          <Text id="9" english="{0} of {1} lamps"/></Root>)");
    folder.Write("content/Language/Chinese_Simple.xml",
                 R"(<Root><!-- lamps --><Text id="7" english="A lamp" text="&lt;灯&gt;&#10;亮"/>
                          <Text id="8" english="Out" text=""/><Text id="10" english="Gone" text="x"/>
                          <Text id="9" english="{0} of {1} lamps" was="{0} lamps" text="{0}盏灯"/></Root>)");
    const char* paths[] = {"XmlConvert"};
    Packs::Make(folder.path / "packs/xmlconvert.zip", folder.path / "content", paths);
    auto tables = Packs(folder.path / "packs").Tables("XmlConvert/");
    ASSERT_EQ(tables.size(), 1U);
    EXPECT_EQ(tables[0].xml, R"(<Root>
<Text id="7" english="A &lt;lamp>&#10;lit" chinese_Simple="&lt;灯>&#10;亮" />
<Text id="8" english="Out" />
<Text id="9" english="{0} of {1} lamps" />
</Root>
)");
}
