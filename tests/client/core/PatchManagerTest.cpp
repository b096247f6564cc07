#include "client/core/PatchManager.h"

#include <chrono>
#include <thread>

#include "client/core/ResManager.h"
#include "client/program/Program.h"
#include "client/program/ServerProcess.h"
#include "engine/Engine.h"
#include "engine/EngineComponents.h"
#include "engine/EngineLoop.h"
#include "engine/controls/UISlider.h"
#include "engine/files/Files.h"
#include "engine/widgets/UILabel.h"
#include "support/Paths.h"
#include "support/client/PackFixture.h"
#include "tables/TableManager.h"
#include "tables/Tables.h"

using State = PatchManager::PATCH_STATE;
namespace fs = std::filesystem;

namespace {

void FrameUntil(const std::function<bool()>& isOver) {
    for (auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60); !isOver();) {
        ASSERT_LT(std::chrono::steady_clock::now(), end);
        Engine::Frame(1 / 60.0f);
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
}

// Stands in for the login scene.
class Login : public Component {
public:
    void Check() { PatchManager::Instance().CheckPatchInfo({this, &Login::Hear}); }
    bool Has(State state) const { return std::find(states.begin(), states.end(), state) != states.end(); }

    std::vector<State> states;

private:
    void Hear(State state) { states.push_back(state); }
};

}  // namespace

// Uses the real server program with packs that the test writes, and a game that keeps its downloads between starts.
class PatchDownloadTest : public EngineFixture {
protected:
    PatchDownloadTest() {
        RegisterEngineComponents();
        Files::AddRoot(SourcePath("content"));
        PackCache::Start(device.path);
        fs::copy_file(BuildPath("emberstage-server"), deployment.path / "emberstage-server");
        fs::copy_file(SourcePath("settings.txt"), deployment.path / "settings.txt");
        Deploy("common", "Common/A.xml");
        Deploy("sound", "Sound/B.xml");
        Deploy("stage", "Stage/C.xml");
    }
    ~PatchDownloadTest() override {
        Scenes::Clear();
        Web::Stop();
        Background::Stop();
        PackCache::Stop();
        Files::RemoveRoots();
    }

    fs::path PackFile(const std::string& name) { return deployment.path / "packs" / (name + ".zip"); }
    void Deploy(const std::string& name, const std::string& file, int megabytes = 3) {
        std::string filling(size_t(megabytes) << 20, ' ');
        deployment.Write("packs/" + name + ".zip", TestZip({{file, "<Root/>"}, {file + ".filling", filling}}, false));
    }

    // Restarts the server, which reads its packs only once.
    void Serve() {
        server.reset();
        server = std::make_unique<ServerProcess>(deployment.path / "emberstage-server");
        DataContainer::Instance().InitAssetBundleURL(server->Url() + "/patch/", "android/", "manifest.zip");
    }
    // Restarts the game too, up to the question whether to download.
    Login& Start() {
        Scenes::Clear();
        log.lines.clear();
        Serve();
        auto& login = Scenes::Current().Create("Login").Add<Login>();
        login.Check();
        FrameUntil([&] { return login.Has(State::GET_PATCH_CHECK); });
        return login;
    }
    std::vector<std::string> Missing() {
        std::vector<std::string> names;
        for (auto name : {"common", "sound", "stage"})
            if (log.Count(std::string("Download Complete - ") + name) == 1) names.push_back(name);
        return names;
    }

    TestFolder deployment, device;
    std::unique_ptr<ServerProcess> server;
};

TEST_F(PatchDownloadTest, DownloadsOnlyNewPacks) {
    RegisterTables();
    TableManager::SetSource([](auto) {
        return std::vector<TableFile>{{"commonLanguage", "<Root><a id='100021' english='{0:F0} percent'/></Root>"}};
    });
    TableManager::LoadPreloadData();

    auto& first = Start();
    auto& patch = PatchManager::Instance();
    EXPECT_EQ(patch.GetPatchCount(), 3);
    auto size = fs::file_size(PackFile("common")) + fs::file_size(PackFile("sound")) + fs::file_size(PackFile("stage"));
    EXPECT_EQ(patch.GetDownLoadSize(), size);
    EXPECT_EQ(patch.GetDownLoadTime(), 1);
    EXPECT_TRUE(patch.CheckExistPatch());

    patch.UpdatePatch();
    auto& display = patch.Object().Child("PatchState");
    float shown = 0;
    int steps = 0;
    std::string text;
    FrameUntil([&] {
        if (first.Has(State::END)) return true;
        float value = display.Child("Slider").Need<UISlider>().Value();
        EXPECT_GE(value, shown);
        steps += value > shown;
        shown = value;
        text = display.Child("Progress").Need<UILabel>().Text();
        return false;
    });
    EXPECT_GT(steps, 3) << "the bar also moves within a pack";
    EXPECT_TRUE(text.ends_with(" percent")) << text;
    EXPECT_FALSE(patch.Object().Find("PatchState"));
    EXPECT_EQ(first.states, (std::vector{State::NONE, State::GET_PATCH_CHECK, State::UPDATE_PATCH, State::END}));
    EXPECT_EQ(log.Count("Download Complete"), 3);

    auto& second = Start();
    EXPECT_EQ(PatchManager::Instance().GetPatchCount(), 0);
    EXPECT_EQ(PatchManager::Instance().GetDownLoadSize(), 0);
    EXPECT_FALSE(PatchManager::Instance().CheckExistPatch());
    EXPECT_EQ(second.states, (std::vector{State::NONE, State::GET_PATCH_CHECK, State::END}));

    Deploy("sound", "Sound/New.xml");
    auto& third = Start();
    EXPECT_EQ(PatchManager::Instance().GetDownLoadSize(), fs::file_size(PackFile("sound")));
    PatchManager::Instance().UpdatePatch();
    FrameUntil([&] { return third.Has(State::END); });
    EXPECT_EQ(Missing(), std::vector<std::string>{"sound"});

    server.reset();  // loading what is already here needs no server
    bool isLoaded = false;
    DataContainer::Instance().PreLoadAssetBundleStart({&third, [&] { isLoaded = true; }});
    FrameUntil([&] { return isLoaded; });
    EXPECT_TRUE(Files::Read("Common/A.xml") && Files::Read("Sound/New.xml") && !Files::Read("Sound/B.xml"));
    TableManager::ClearData();
}

TEST_F(PatchDownloadTest, RetriesUntilAPackMatchesItsManifestEntry) {
    auto& login = Start();
    auto whole = *Files::Load(PackFile("sound"));
    auto wrong = *Files::Load(PackFile("stage"));
    auto serve = [&](std::string_view bytes) {
        deployment.Write("packs/sound.zip", bytes);
        Serve();
    };
    auto refusals = [&] { return log.Count("sound.zip cannot be downloaded"); };

    serve(whole.substr(0, whole.size() / 2));
    PatchManager::Instance().UpdatePatch();
    FrameUntil([&] { return refusals() > 2; });
    serve(wrong);
    FrameUntil([&] { return refusals() > 5; });
    EXPECT_FALSE(login.Has(State::END));
    serve(whole);
    FrameUntil([&] { return login.Has(State::END); });
    EXPECT_EQ(Missing(), (std::vector<std::string>{"common", "sound", "stage"}));
    EXPECT_EQ(login.states.back(), State::END);
    Start();
    EXPECT_EQ(PatchManager::Instance().GetPatchCount(), 0);
}

TEST_F(PatchDownloadTest, AfterAnInterruptionOnlyTheMissingPacksAreDownloaded) {
    Deploy("sound", "Sound/B.xml", 24);  // too much to arrive at once
    auto& login = Start();
    auto& patch = PatchManager::Instance();
    patch.UpdatePatch();
    FrameUntil([&] { return Missing().size() == 1 && patch.GetCurrentPatchProgress() > 0; });
    EXPECT_LT(patch.GetCurrentPatchProgress(), 50);
    server.reset();
    FrameUntil([&] { return login.Has(State::ERROR_PATCHDATA_DOWNLOAD_ASSET); });
    EXPECT_EQ(log.Count("cannot be downloaded"), 31);
    for (int i = 0; i < 10; ++i) Frame();
    EXPECT_EQ(login.states.back(), State::ERROR_PATCHDATA_DOWNLOAD_ASSET) << "from here on, the player has to act";

    auto& next = Start();
    EXPECT_EQ(PatchManager::Instance().GetPatchCount(), 2);
    PatchManager::Instance().UpdatePatch();
    FrameUntil([&] { return next.Has(State::END); });
    EXPECT_EQ(Missing(), (std::vector<std::string>{"sound", "stage"}));
}

// From the address in the configuration to a figure that isn't built in.
TEST(Program, DownloadsItsContentFromItsServer) {
    TestFolder device;
    LogLines log;
    Program program({.isOffscreen = true, .dataFolder = device.path});
    auto frames = [](auto&& isOver) {
        for (int i = 0; i < 300 && !isOver(); ++i) EngineLoop::Next();
        EXPECT_TRUE(isOver());
    };
    auto configuration = Web::Get(Program::ServerUrl() + "/configuration/Environment.xml");
    frames([&] { return configuration->IsDone(); });
    Config::InitEnvironmentConfig(configuration->Body());

    auto& container = DataContainer::Instance();
    container.InitAssetBundleURL(Config::GetPatchBaseDownLoadURL(), Config::GetTargetPlatformDownLoadURL(),
                                 Config::GetEnvironmentConfig("PATH_MANIFEST_ANDROID"));
    auto& login = Scenes::Current().Create("Login").Add<Login>();
    login.Check();
    frames([&] { return login.Has(State::GET_PATCH_CHECK); });
    EXPECT_TRUE(PatchManager::Instance().CheckExistPatch());
    PatchManager::Instance().UpdatePatch();
    frames([&] { return login.Has(State::END); });

    EXPECT_FALSE(ResManager::GetSkeletonDataAsset("Character/", "Oswin"));
    bool isLoaded = false;
    container.PreLoadAssetBundleStart({&login, [&] { isLoaded = true; }});
    frames([&] { return isLoaded; });
    EXPECT_TRUE(ResManager::GetSkeletonDataAsset("Character/", "Oswin"));
    EXPECT_TRUE(container._failedLoadAssetBundleList.empty());
}

class PatchManagerTest : public PackFixture {
protected:
    void SetManifest(const std::string& packs) {
        served["manifest.zip"] = TestZip({{"AssetBundleManifest.xml", "<Manifest>" + packs + "</Manifest>"}});
    }
    // Serves a pack, and returns its entry in the manifest.
    std::string Serve(const std::string& name) {
        served[name] = TestZip({{name, name}});
        return "<Pack name='" + name + "' hash='" + PackHash::Of(served[name]).Text() + "'/>";
    }

    Login& login = scene.Create("Login").Add<Login>();
    PatchManager& patch = PatchManager::Instance();
};

TEST_F(PatchManagerTest, AFailedStepIsReportedOnceAfterItsLastTry) {
    auto packs = Serve("a.zip") + Serve("b.zip");
    struct {
        const char* what;
        std::function<void()> spoil;
        State reported;
    } cases[] = {
        {"no manifest", [&] { served.erase("manifest.zip"); }, State::ERROR_PATCHINFO},
        {"a manifest that isn't a pack", [&] { served["manifest.zip"] = "<html/>"; }, State::ERROR_PATCHINFO},
        {"an invalid hash", [&] { SetManifest("<Pack name='a.zip' hash='1'/>"); }, State::ERROR_PATCHINFO},
        {"no size", [&] { served.erase("b.zip"); }, State::ERROR_PATCHDATA_GET_SIZE},
        {"no first pack", [&] { served["a.zip"] = "x"; }, State::ERROR_PATCHDATA_DOWNLOAD_ASSET_LIST},
    };
    for (auto& [what, spoil, reported] : cases) {
        SCOPED_TRACE(what);
        SetManifest(packs);
        Serve("a.zip"), Serve("b.zip");
        spoil();
        log.lines.clear();
        login.states.clear();
        login.Check();
        for (int i = 0; i < 300; ++i) {
            if (login.states.back() == State::GET_PATCH_CHECK) PatchManager::Instance().UpdatePatch();
            Frame();
        }
        EXPECT_EQ(std::count(login.states.begin(), login.states.end(), reported), 1);
        EXPECT_EQ(login.states.back(), reported);
        EXPECT_EQ(log.Count("RetryPatch"), 31);
        PatchManager::Instance().Object().Destroy();
    }
}

TEST_F(PatchManagerTest, UpdatingWithAnEmptyListChecksAgain) {
    SetManifest("");
    login.Check();
    Frame(5);
    patch.UpdatePatch();
    Frame(5);
    EXPECT_FALSE(patch.CheckExistPatch());
    EXPECT_EQ(login.states, (std::vector{State::NONE, State::GET_PATCH_CHECK, State::UPDATE_PATCH, State::NONE,
                                         State::GET_PATCH_CHECK, State::END}));
}

TEST_F(PatchManagerTest, RepeatedRequestsDownloadOnlyOnce) {
    SetManifest(Serve("a.zip") + Serve("b.zip"));
    login.Check();
    login.Check();
    Frame(5);
    patch.UpdatePatch();
    patch.UpdatePatch();
    Frame(10);
    EXPECT_EQ(log.Count("Download Complete"), 2);
    EXPECT_EQ(std::count(login.states.begin(), login.states.end(), State::END), 1);
    EXPECT_EQ(log.Count("a.zip twice") + log.Count("PatchManager: "), 0) << log.problems.back();
}

TEST_F(PatchManagerTest, KnowsTheChecksumsOfItsPlatform) {
    using Values = Config::Values;
    patch.SetCRC({{0, Values{{"common", "1"}}}, {1, Values{{"xmlconvert", "4294967295"}, {"common", "2"}}}});
    EXPECT_EQ(patch.GetAssetBundleCRC("xmlconvert"), 4294967295);
    EXPECT_EQ(patch.GetAssetBundleCRC("xmlconvert.zip"), 4294967295);
    EXPECT_EQ(patch.GetAssetBundleCRC("common"), 2U);
    EXPECT_EQ(patch.GetAssetBundleCRC("sound"), 0U);
    EXPECT_ANY_THROW(patch.SetCRC({{1, Values{{"common", "3"}, {"sound", "-1"}, {"stage", "4"}}}}));
    EXPECT_EQ(patch.GetAssetBundleCRC("common"), 3U);
    EXPECT_EQ(patch.GetAssetBundleCRC("xmlconvert"), 0U);
    patch.SetCRC({});
    EXPECT_EQ(patch.GetAssetBundleCRC("common"), 0U);
}
