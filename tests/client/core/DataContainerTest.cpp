#include "client/core/DataContainer.h"

#include "engine/files/Files.h"
#include "support/client/PackFixture.h"

class DataContainerTest : public PackFixture {};

TEST_F(DataContainerTest, PreloadsWhatItCanAndListsTheFailures) {
    Announce("common.zip", {{"Common/A.xml", "<Root/>"}});
    Announce("sound.zip", {{"Sound/B.xml", "<Root/>"}});
    Announce("stage.zip", {{"Stage/C.xml", "<Root/>"}});
    Announce("spine.zip", {{"Spine/D.xml", "<Root/>"}});
    const auto whole = served;  // zipping again could change the timestamps, and so the hashes
    served["sound.zip"].resize(served["sound.zip"].size() / 2);
    served["stage.zip"] = served["common.zip"];

    EXPECT_FALSE(container.GetAssetBundle("common.zip"));
    Preload();
    std::vector<std::string> failed = {"sound.zip", "stage.zip"};
    EXPECT_EQ(container._failedLoadAssetBundleList, failed);
    EXPECT_TRUE(container.GetAssetBundle("common.zip"));
    EXPECT_FALSE(container.GetAssetBundle("sound.zip"));
    EXPECT_TRUE(Files::Read("Spine/D.xml")) << "a loaded pack becomes content";

    served = whole;
    Preload();
    EXPECT_TRUE(container._failedLoadAssetBundleList.empty());
    EXPECT_TRUE(Files::Read("Stage/C.xml"));

    container.ClearData("common.zip");
    container.ClearData("unknown.zip");
    EXPECT_FALSE(Files::Read("Common/A.xml"));
    EXPECT_TRUE(Files::Read("Spine/D.xml"));
    container.ClearAssetBundleDataList();
    EXPECT_FALSE(Files::Read("Spine/D.xml"));
    EXPECT_TRUE(container.GetAssetBundleDataList().empty());
    Preload();  // with an empty list
}

TEST_F(DataContainerTest, ClearingTheListCancelsAPreload) {
    Announce("common.zip", {{"Common/A.xml", "<Root/>"}});
    int calls = 0;
    container.PreLoadAssetBundleStart({&container, [&] { ++calls; }});
    container.ClearAssetBundleDataList();
    Frame(5);
    EXPECT_EQ(calls, 0);
    EXPECT_FALSE(Files::Read("Common/A.xml"));
}

TEST_F(DataContainerTest, TheFirstEntryWithANameIsKept) {
    auto first = PackHash::Of("first");
    container.AddAssetBundleData("a.zip", first, 1);
    container.AddAssetBundleData("a.zip", PackHash::Of("second"), 2);
    EXPECT_EQ(container.GetAssetBundleDataList().at("a.zip")._hash, first);
    EXPECT_EQ(log.Count("a.zip twice"), 1);

    Bytes text = MakeShared<const std::string>("first");
    container.AddData("key", text);
    container.AddData("key", MakeShared<const std::string>("second"));
    EXPECT_EQ(container.GetData<Bytes>("key"), text);
    EXPECT_FALSE(container.GetData<std::shared_ptr<const Picture>>("key"));
    container.ClearData();
    EXPECT_FALSE(container.GetData<Bytes>("key"));
}
