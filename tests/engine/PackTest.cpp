#include <gtest/gtest.h>
#include "engine/files/Pack.h"

#include "support/LogLines.h"
#include "support/TestZip.h"

namespace {

Shared<Pack> Open(std::string zip) {
    return Pack::Open(MakeShared<const std::string>(std::move(zip)), "test.zip");
}

// Overwrites the uncompressed size in the directory at the end of the zip file.
std::string WithSize(std::string zip, uint32_t size) {
    auto entry = zip.rfind("PK\1\2");
    for (int i = 0; i < 4; ++i) zip[entry + 24 + i] = static_cast<char>(size >> (8 * i));
    return zip;
}

}  // namespace

TEST(Pack, FindsFilesByPathOrByName) {
    auto pack = Open(TestZip({{"Common/Xml/B.xml", "b"}, {"Common/A.xml", "a"}, {"Other/A.xml", "2"}, {"C.txt", ""}}));
    ASSERT_TRUE(pack);
    EXPECT_EQ(*pack->Read("Other/A.xml"), "2");
    EXPECT_EQ(*pack->Find("A.xml"), "a") << "the first of two";
    EXPECT_EQ(*pack->Find("B.xml"), "b");
    EXPECT_EQ(*pack->Find("C.txt"), "");
    EXPECT_FALSE(pack->Read("A.xml"));
    EXPECT_FALSE(pack->Find("Common/A.xml"));
    EXPECT_EQ(pack->List("", ".xml"), (std::vector<std::string>{"Common/A.xml", "Common/Xml/B.xml", "Other/A.xml"}));
    EXPECT_EQ(pack->List("Common"), pack->List("Common/"));
    EXPECT_TRUE(pack->List("Com").empty());
}

TEST(Pack, EntriesThatLeadOutsideThePackAreIgnored) {
    auto pack = Open(TestZip({{"../a", "1"}, {"/etc/b", "2"}, {"x/../../c", "3"}, {"d..e/f..", "4"}}));
    ASSERT_TRUE(pack);
    EXPECT_EQ(pack->List(), std::vector<std::string>{"d..e/f.."});
    EXPECT_FALSE(pack->Find("c"));
}

TEST(Pack, RejectsInvalidZipFiles) {
    LogLines log;
    auto zip = TestZip({{"a.txt", std::string(5000, 'a')}});
    for (auto& bytes : {std::string(), std::string("PK\3\4"), std::string(300, '\0'), zip.substr(0, zip.size() / 2),
                        WithSize(zip, 65 << 20), WithSize(zip, 60 << 20)})
        EXPECT_FALSE(Open(bytes)) << bytes.size();
    EXPECT_EQ(log.Count("test.zip"), 6);
}

TEST(Pack, APackWithTooManyFilesIsRejected) {
    std::string directory;
    for (size_t i = 0; i <= Pack::maxFiles; ++i) directory += "PK\1\2";
    LogLines log;
    EXPECT_FALSE(Open(directory));
    EXPECT_EQ(log.Count("too many files"), 1);
}

TEST(Pack, ADamagedFileCountsAsMissingAndIsLoggedOnce) {
    std::string text(5000, 'a');
    for (size_t i = 0; i < text.size(); ++i) text[i] = static_cast<char>('a' + i * i % 23);
    auto zip = TestZip({{"good.txt", "good"}, {"bad.txt", text}});
    auto damaged = zip;
    damaged[zip.find("bad.txt") + 40] ^= 0x55;
    for (auto& bytes : {damaged, WithSize(zip, 4000), WithSize(zip, 6000)}) {
        LogLines log;
        auto pack = Open(bytes);
        if (!pack) continue;  // found when opening, which is fine too
        EXPECT_FALSE(pack->Read("bad.txt"));
        EXPECT_FALSE(pack->Find("bad.txt"));
        EXPECT_EQ(log.Count("bad.txt"), 1);
        EXPECT_EQ(*pack->Read("good.txt"), "good");
    }
}
