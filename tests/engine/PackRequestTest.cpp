#include <gtest/gtest.h>

#include <chrono>
#include "engine/web/PackRequest.h"

#include "engine/files/Pack.h"
#include "engine/files/PackCache.h"
#include "engine/objects/Background.h"
#include "engine/web/Web.h"
#include "support/LogLines.h"
#include "support/ScriptedTransport.h"
#include "support/TestZip.h"

namespace fs = std::filesystem;

class PackRequestTest : public testing::Test {
protected:
    void SetUp() override {
        PackCache::Start(folder.path / "packs");
        Background::SetWaiting(true);
        Web::Start(std::make_unique<ScriptedTransport>([this](const WebRequest&) {
            ++downloads;
            return WebAnswer{.status = status, .body = served};
        }));
    }
    void TearDown() override {
        Web::Stop();
        Background::Stop();
        Background::SetWaiting(false);
        PackCache::Stop();
    }

    Shared<PackRequest> Done(std::optional<PackHash> wanted) {
        auto request = PackRequest::Send(url, wanted);
        for (int frame = 0; frame < 2 && !request->IsDone(); ++frame) {
            Web::Update();
            Background::Update();
        }
        EXPECT_TRUE(request->IsDone());
        EXPECT_EQ(request->Result() == nullptr, request->Error() != "");
        return request;
    }

    auto FileCount() { return std::distance(fs::directory_iterator(folder.path / "packs"), {}); }

    TestFolder folder;
    LogLines log;
    std::string url = "http://host/../../aos/common.zip";
    std::string served = TestZip({{"Common/A.txt", "a"}});
    PackHash hash = PackHash::Of(served);
    int status = 200;
    int downloads = 0;
};

TEST_F(PackRequestTest, DownloadsOnceAndThenReadsTheCache) {
    EXPECT_FALSE(PackCache::Has(url, hash));
    EXPECT_EQ(*Done(hash)->Result()->Find("A.txt"), "a");
    EXPECT_TRUE(PackCache::Has(url, hash));
    EXPECT_FALSE(PackCache::Has(url + "x", hash));
    EXPECT_TRUE(PackCache::Has("https://other:4000/../../aos/common.zip", hash));

    EXPECT_TRUE(Done(hash)->Result());
    EXPECT_EQ(downloads, 1);

    served = TestZip({{"Common/A.txt", "new"}});
    EXPECT_EQ(*Done(PackHash::Of(served))->Result()->Find("A.txt"), "new");
    EXPECT_EQ(FileCount(), 2);
    PackCache::Remove(url);
    EXPECT_EQ(FileCount(), 0);
}

TEST_F(PackRequestTest, CachesOnlyIntactPacks) {
    auto other = PackHash::Of("other");
    EXPECT_FALSE(Done(other)->Result());
    status = 404;
    EXPECT_EQ(Done(hash)->Error(), "status 404");
    status = 200;
    served = "no zip";
    EXPECT_FALSE(Done(PackHash::Of(served))->Result());
    EXPECT_EQ(FileCount(), 0);
}

TEST_F(PackRequestTest, WithoutAHashNothingIsCached) {
    EXPECT_TRUE(Done(std::nullopt)->Result());
    EXPECT_TRUE(Done(std::nullopt)->Result());
    EXPECT_EQ(downloads, 2);
    EXPECT_EQ(FileCount(), 0);
}

TEST_F(PackRequestTest, ADamagedCopyIsDownloadedAgain) {
    Done(hash);
    auto file = fs::directory_iterator(folder.path / "packs")->path();
    fs::resize_file(file, 20);
    EXPECT_TRUE(Done(hash)->Result());
    EXPECT_EQ(downloads, 2);
    EXPECT_EQ(*Files::Load(file), served);
}

TEST_F(PackRequestTest, ADroppedRequestStillFillsTheCache) {
    auto request = PackRequest::Send(url, hash);
    Web::Update();
    EXPECT_FALSE(request->IsDone());
    request.reset();
    Background::Stop();
    EXPECT_EQ(*Done(hash)->Result()->Find("A.txt"), "a");
    EXPECT_EQ(downloads, 1);
}

TEST_F(PackRequestTest, UnusedPacksAreRemovedAtStartup) {
    Done(hash);
    auto file = fs::directory_iterator(folder.path / "packs")->path();
    auto longAgo = fs::file_time_type::clock::now() - std::chrono::hours(24 * 300);
    fs::last_write_time(file, longAgo);
    PackCache::MarkUsed(url, hash);
    PackCache::Start(folder.path / "packs");
    EXPECT_TRUE(PackCache::Has(url, hash));
    fs::last_write_time(file, longAgo);
    PackCache::Start(folder.path / "packs");
    EXPECT_FALSE(PackCache::Has(url, hash));
}

TEST(PackHash, ReadsItsOwnText) {
    auto hash = PackHash::Of("abc");
    EXPECT_EQ(hash.Text(), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(PackHash::Parse("900150983CD24FB0D6963F7D28E17F72"), hash);
    for (auto text : {"", "900150983cd24fb0d6963f7d28e17f7", "900150983cd24fb0d6963f7d28e17f7g",
                      "900150983cd24fb0d6963f7d28e17f723", "-00150983cd24fb0d6963f7d28e17f72"})
        EXPECT_FALSE(PackHash::Parse(text)) << text;
}
