#include "client/program/Program.h"

#include <gtest/gtest.h>

#include "client/player/Global.h"
#include "client/program/ServerProcess.h"
#include "engine/EngineLoop.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/files/Files.h"
#include "engine/objects/Scenes.h"
#include "engine/steps/StepsFailure.h"
#include "engine/web/Web.h"
#include "phone/PhoneAnswers.h"
#include "phone/PlatformSignIn.h"
#include "support/LogLines.h"
#include "support/Paths.h"
#include "support/TestFolder.h"

namespace {

ProgramOptions Read(std::vector<const char*> words) {
    return ProgramOptions::Read(words);
}

}  // namespace

TEST(ProgramOptions, ReadsKnownOptionsAndRejectsOthers) {
    auto options =
        Read({"--offscreen", "--language", "korean", "--server", "http://127.0.0.1:80/", "--data", "folder"});
    EXPECT_TRUE(options.isOffscreen);
    EXPECT_EQ(options.locale, "ko_KR");
    EXPECT_EQ(options.serverUrl, "http://127.0.0.1:80");
    EXPECT_EQ(options.dataFolder, "folder");

    std::vector<const char*> wrong[] = {
        {"--unknown"}, {"word"}, {"--data"}, {"--language", "Klingon"}, {"--server", "127.0.0.1"}};
    for (auto& words : wrong) EXPECT_THROW(Read(words), std::invalid_argument) << words[0];
    for (auto name : {"--offscreen", "--server URL", "--help"})
        EXPECT_NE(ProgramOptions::Help().find(name), std::string::npos) << name;
}

// ./play --help prints that file.
TEST(ProgramOptions, TheDocumentedListMatchesTheHelpText) {
    EXPECT_EQ(*Files::Load(SourcePath("docs/options.txt")), ProgramOptions::Help())
        << "emberstage --help > docs/options.txt";
}

// Runs twice, because nothing may be left over from the first run.
TEST(Program, StartsAndStopsItsOwnServer) {
    LogLines log;
    for (int run = 0; run < 2; ++run) {
        TestFolder folder;
        std::string ping;
        {
            Program program({.isOffscreen = true, .dataFolder = folder.path / "new"});
            ping = Program::ServerUrl() + "/ping";
            auto request = Web::Get(ping);
            program.Run();
            EXPECT_EQ(request->Body(), "pong");
            EXPECT_EQ(Scenes::ActiveName(), "Login");
            EXPECT_EQ(std::filesystem::status(folder.path / "new").permissions(), std::filesystem::perms::owner_all);
        }
        auto request = Web::Get(ping);
        EXPECT_TRUE(Web::WaitAll(5));
        EXPECT_FALSE(request->IsSuccess());
        Web::Stop();
    }
    EXPECT_TRUE(log.problems.empty()) << log.problems[0];
}

TEST(Program, RestartsItsServerAfterACrash) {
    LogLines log;
    TestFolder folder;
    Program program({.isOffscreen = true, .dataFolder = folder.path});
    Program::OwnServer()->Kill();
    program.Run();
    auto request = Web::Get(Program::ServerUrl() + "/ping");
    EXPECT_TRUE(Web::WaitAll(30));
    EXPECT_EQ(request->Body(), "pong");
}

// Off screen the game runs on another date, so it must not touch the player's own data.
TEST(Program, RunsOffScreenOnlyWhenToldAndNeverOnThePlayersData) {
    LogLines log;
    TestFolder folder;
    setenv("XDG_DATA_HOME", folder.path.c_str(), true);
    unsetenv("DISPLAY");
    unsetenv("WAYLAND_DISPLAY");
    EXPECT_THROW(Program({}), std::runtime_error);
    EXPECT_TRUE(std::filesystem::is_empty(folder.path));
    Program({.isOffscreen = true}).Run();
    EXPECT_FALSE(std::filesystem::is_empty(folder.path));
    EXPECT_FALSE(std::filesystem::exists(folder.path / "emberstage"));
    unsetenv("XDG_DATA_HOME");
}

// The same three accounts are offered on every machine. On a shared server, each machine needs its own players.
TEST(Program, OnASharedServerEachMachineSignsInWithItsOwnAccounts) {
    LogLines log;
    TestFolder folder;
    auto idOfWren = [&](const std::string& serverUrl) {
        Program program({.isOffscreen = true, .serverUrl = serverUrl, .dataFolder = folder.path});
        PhoneAnswers::Tell("signIn", "account", "Wren");
        std::string id;
        auto& signIn = PlatformSignIn::Instance();
        signIn.Start(PlatformSignIn::Method::Google, "client", {&signIn, [&](auto& result) { id = result.userId; }});
        for (int frame = 0; frame < 3; ++frame) EngineLoop::Next();
        return id;
    };
    EXPECT_EQ(idOfWren(""), "google-Wren");
    const std::string id = idOfWren("http://127.0.0.1:9");
    EXPECT_TRUE(id.starts_with("google-Wren-")) << id;
    EXPECT_EQ(idOfWren("http://127.0.0.1:9"), id) << "otherwise players couldn't find their accounts again";
}

TEST(Program, KeepsALoginForEachServer) {
    LogLines log;
    TestFolder folder;
    auto login = [&](const std::string& serverUrl, const std::string& next) {
        Program program({.isOffscreen = true, .serverUrl = serverUrl, .dataFolder = folder.path});
        const std::string found = Global::LoginID();
        Global::SetLoginID(next);
        return found;
    };
    EXPECT_EQ(login("", "own"), "");
    EXPECT_EQ(login("http://one:9", "guest"), "own");
    EXPECT_EQ(login("http://two:9", ""), "guest") << "a host's address may change";
    EXPECT_EQ(login("http://One:9", "guest"), "guest") << "the other server's login is gone, not this one's";
    EXPECT_EQ(login("http://two:9", ""), "");
    EXPECT_EQ(login("", "own"), "own");
    EXPECT_EQ(login("http://one:9", "guest"), "guest") << "a start that changes nothing";
    EXPECT_EQ(login("http://three:9", ""), "guest") << "the login of the server that was used last";

    std::filesystem::remove_all(folder.path);
    login("", "own");
    const auto file = folder.path / "preferences.json", aside = folder.path / "aside";
    std::filesystem::rename(file, aside);
    std::filesystem::create_directory(file);
    EXPECT_THROW(login("http://one:9", "new"), std::runtime_error) << "it cannot be read";
    std::filesystem::remove(file);
    std::filesystem::rename(aside, file);
    EXPECT_EQ(login("http://one:9", ""), "own");
}

// Player 7 of another server is somebody else.
TEST(Program, ANewServerGetsNothingThatIsKeptUnderAPlayersId) {
    LogLines log;
    TestFolder folder;
    {
        const Program program({.isOffscreen = true, .dataFolder = folder.path});
        for (auto* key : {"UnsentProgress7", "InstantShop7", "NormalStorage7", "Language"})
            Preferences::SetText(key, "x");
        Preferences::Save();
    }
    for (bool isNew : {true, false}) {
        const Program program(
            {.isOffscreen = true, .serverUrl = isNew ? "http://one:9" : "", .dataFolder = folder.path});
        for (auto* key : {"UnsentProgress7", "InstantShop7", "NormalStorage7"})
            EXPECT_EQ(Preferences::Has(key), !isNew) << key;
        EXPECT_TRUE(Preferences::Has("Language"));
    }
}

TEST(Program, OnlyOneGameCanUseADataFolderAtATime) {
    LogLines log;
    TestFolder folder;
    const ProgramOptions options{.isOffscreen = true, .dataFolder = folder.path};
    for (int run = 0; run < 2; ++run) {
        Program first(options);
        try {
            Program second(options);
            FAIL();
        } catch (const std::runtime_error& error) {
            EXPECT_STREQ(error.what(), "The game is already running.");
        }
    }
}

TEST(Program, SaysWhyItsServerDoesNotStart) {
    LogLines log;
    TestFolder folder;
    std::filesystem::create_directory(folder.path / "server");
    const auto accounts = folder.Write("server/accounts.db", std::string(9000, 'x'));
    try {
        Program({.isOffscreen = true, .dataFolder = folder.path});
        FAIL();
    } catch (const std::exception& error) {
        EXPECT_NE(std::string_view(error.what()).find("file is not a database"), std::string::npos) << error.what();
        EXPECT_NE(std::string_view(error.what()).find(accounts.string()), std::string::npos) << error.what();
    }
}

TEST(Program, PlaysAStepsFile) {
    TestFolder folder;
    ProgramOptions options{.isOffscreen = true, .dataFolder = folder.path, .pictureFolder = folder.path / "pictures"};
    options.stepsFile =
        folder.Write("good.steps", "wait scene Title\npicture title\nserver request/Connect {\"delay\": 1}\n");
    Program(options).Run();
    EXPECT_TRUE(std::filesystem::exists(folder.path / "pictures/title.png"));

    options.stepsFile = folder.Write("bad.steps", "tap Nothing\n");
    EXPECT_THROW(Program(options).Run(), StepsFailure);
    EXPECT_TRUE(std::filesystem::exists(folder.path / "pictures/failed.png"));
}

TEST(Program, ShowsOneWindowWithEverything) {
    LogLines log;
    TestFolder folder;
    ProgramOptions options{.isOffscreen = true, .dataFolder = folder.path, .firstScene = "Demonstration"};
    options.stepsFile = SourcePath("tests/client/scenes/demonstration.steps");
    options.pictureFolder = BuildPath("pictures");
    Program(options).Run();
    EXPECT_TRUE(log.problems.empty()) << log.problems[0];
}
