#include "client/connection/WWWLoader.h"

#include "client/account/AccountRequests.h"
#include "client/frame/windows/SceneDirector.h"
#include "support/client/ConnectionFixture.h"

namespace {

class TestLoader : public WWWLoader {
protected:
    void AddData() override { AddInOrder<WWWGetDBGameConfig, WWWClientSaveGet>(); }
    void AddAsyncData() override { AddInParallel<WWWGetNotice, WWWClientSave>(); }
};

class WWWLoaderTest : public ConnectionFixture {
protected:
    WWWLoaderTest() { SetTexts("<a id='46019' english='clock'/><a id='46051' english='network'/>"); }

    void Load() {
        auto& loader = Scenes::Current().Create("Loader").Add<TestLoader>();
        object = loader.Object();
        loader.Init();
        Frame(20);
    }

    Ref<SceneObject> object;
};

TEST_F(WWWLoaderTest, EndsWhenEverythingIsLoadedAndNoRequestIsPending) {
    answers["AddMonitHistory"] = std::nullopt;
    WebConnector::Instance().Add<WWWAddMonitHistory>().Req();
    Load();
    EXPECT_EQ(Calls(),
              "AddMonitHistory sent, GetDBGameConfig sent, ClientSaveGet sent, GetNotice sent, ClientSave sent");
    EXPECT_TRUE(object);
    WebConnector::Start();
    Frame(2);
    EXPECT_FALSE(object);
}

TEST_F(WWWLoaderTest, StaysWhenSomethingIsMissing) {
    const std::string clock = R"({"_result": 26})", maintenance = R"({"_result": 7, "_blockInfo": {"_type": 1}})";
    const std::string refused = R"({"_result": 6})", broken = R"({"_result": 1, "_list": [{"_idx": {}}]})";
    const struct {
        const char* request;
        std::string answer;
        const char* calls;
    } cases[] = {
        {"GetDBGameConfig", clock, "GetDBGameConfig sent, box \"clock\""},
        {"GetDBGameConfig", maintenance, "GetDBGameConfig sent, maintenance"},
        {"ClientSaveGet", refused, "GetDBGameConfig sent, ClientSaveGet sent, box \"network\n ErrorCode : C\""},
        {"GetNotice", refused,
         "GetDBGameConfig sent, ClientSaveGet sent, GetNotice sent, ClientSave sent, box \"network\n ErrorCode : C\""},
        {"ClientSave", clock,
         "GetDBGameConfig sent, ClientSaveGet sent, GetNotice sent, ClientSave sent, box \"clock\""},
        {"GetNotice", broken,
         "GetDBGameConfig sent, ClientSaveGet sent, GetNotice sent, ClientSave sent, box \"network\""},
    };
    hooks.showMaintenance = [this](auto&, auto&) { Note("maintenance"); };
    for (auto& [request, answer, calls] : cases) {
        Start();
        answers = {{request, Frame(answer)}};
        Load();
        EXPECT_EQ(Calls(), calls);
        Frame(20);
        EXPECT_TRUE(object) << calls;
    }
}

// When another request fails, the channels close and drop the loader's requests. That must not count as success.
TEST_F(WWWLoaderTest, StaysWhenTheChannelsClose) {
    for (const char* pending : {"ClientSaveGet", "GetNotice"}) {
        Start();
        answers = {{pending, std::nullopt}};
        Load();
        WebConnector::Stop();
        Frame(20);
        EXPECT_TRUE(object) << pending;
    }
}

// A request that is dropped before it is sent never gets a response.
TEST_F(WWWLoaderTest, ADroppedRequestIsAnError) {
    WebConnector::Stop();
    Load();
    EXPECT_EQ(Calls(), "box \"network\"");
    EXPECT_TRUE(object);
}

}  // namespace
