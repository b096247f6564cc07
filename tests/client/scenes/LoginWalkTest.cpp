#include <gtest/gtest.h>

#include "client/account/PopupPlatformLogin.h"
#include "client/connection/CheckRequestSpanTime.h"
#include "client/player/Global.h"
#include "client/program/Program.h"
#include "client/program/ServerProcess.h"
#include "engine/device/Preferences.h"
#include "engine/files/Files.h"
#include "engine/objects/Scenes.h"
#include "engine/steps/Steps.h"
#include "phone/PhoneCalls.h"
#include "support/Paths.h"
#include "support/TestFolder.h"

// The way from the title to the main scene, with the game's own server. The steps tell the server what should go wrong.

namespace {

class LoginWalk : public testing::Test {
protected:
    // Each call starts the game again, at the same time of day.
    void Play(const std::string& steps, const std::string& serverUrl = "") {
        PopupPlatformLogin::IsAnswer = false;
        CheckRequestSpanTime::CheckDicClear();
        ProgramOptions options{.isOffscreen = true, .serverUrl = serverUrl, .dataFolder = folder.path / "data"};
        options.pictureFolder = BuildPath("pictures");
        options.stepsFile = folder.Write("walk.steps", steps);
        Program(options).Run();
    }

    TestFolder folder;
};

// A new player agrees to the download and the terms.
const std::string agree = R"(
    wait Background/Yes
    tap Background/Yes
    wait popup Policy
    tap Terms/Off
    tap Privacy/Off
)";
const std::string signIn = R"(
    wait popup PlatformLogin
    tap Google/Button
    tap GoogleSignIn/Wren
    wait scene Main
)";

}  // namespace

TEST_F(LoginWalk, FindsALinkedPlayerOnANewDevice) {
    Play(agree + signIn + R"(
        wait idle
        tap CreateName
        wait idle
        type NameInput/Input Wren
        server request/ChangeName {"answer": {"_result": 18}}
        tap NameInput/OK
        wait Background/Yes
        expect text Msg "Somebody answers to that name already."
        tap Background/Yes
        tap NameInput/OK
        wait UserInfoGroup/Name
    )");
    Play("wait scene Main");  // without any question

    std::filesystem::rename(folder.path / "data/server", folder.path / "server");
    std::filesystem::remove_all(folder.path / "data");
    std::filesystem::create_directory(folder.path / "data");
    std::filesystem::rename(folder.path / "server", folder.path / "data/server");
    // This number is too large for a version of the terms, but they still have to show.
    Play("allow error SERVICE_POLICY_VERSION\nserver environment {\"SERVICE_POLICY_VERSION\": \"40000\"}" + agree +
         signIn + "wait UserInfoGroup/Name\nexpect text UserInfoGroup/Name Wren");
}

TEST_F(LoginWalk, LoggingOutCancelsTheReminders) {
    PhoneCalls::Take();
    Play(agree + signIn + R"(
        wait idle
        tap TopUI/Menu
        tap Grid/Option
        wait idle
        tap Google/On
        tap Background/Yes
        wait scene Title
    )");
    const auto calls = PhoneCalls::Take();
    EXPECT_EQ(std::ranges::count(calls, "reminders cancelled"), 1);
}

TEST_F(LoginWalk, ExplainsWhyTheLoginCannotContinue) {
    Play(agree + signIn);

    const std::string backToTitle = "tap Background/Yes\nwait scene Title\nwait scene Main";
    const std::string cases[] = {
        R"(server environment {"CLIENT_FORCED_VERSION": "2"}
           wait Background/Yes
           expect text Msg "There is a new version of Emberstage. Please update to go on."
           tap Background/Yes
           run 10
           expect Background/Yes)",
        R"(server environment {"MAINTERNANCE_START_TIME": "2000-01-01", "MAINTERNANCE_END_TIME": "1/1/2100 9:00:00 AM"}
           wait popup Maintenance
           expect text Maintenance/Msg "The lamps are being cleaned. We open again at 1 Jan, 00:00 (UTC).")",
        R"(allow errors MAINTERNANCE
           server environment {"MAINTERNANCE_START_TIME": "soon", "MAINTERNANCE_END_TIME": "later"}
           wait popup Maintenance)",
        R"(server environment {"MAINTERNANCE_START_TIME": " ", "MAINTERNANCE_END_TIME": "2100-01-01 09:00 "}
           wait scene Main)",
        R"(server environment {"SERVICE_POLICY_VERSION": "2"}
           wait popup Policy)",
        R"(server request/Connect {"answer": {"_result": 7, "_blockInfo": {"_type": 7, "_reason": "cheating"}}}
           wait Background/Yes
           )" +
            backToTitle,
        R"(allow error "The answer to Connect cannot be read"
           server request/Connect {"isGarbage": true}
           wait Background/Yes
           )" +
            backToTitle,
        R"(allow errors "www Request Error"
           server request/Connect {"isLost": true, "times": 3}
           wait Background/Yes
           )" +
            backToTitle,
        R"(server request/Connect {"delay": 1000}
           wait scene Main)",
    };
    for (auto& steps : cases) {
        SCOPED_TRACE(steps);
        EXPECT_NO_THROW(Play(steps));
    }
}

// The other server's clock sets the date, which differs from the game's own date off screen.
TEST_F(LoginWalk, PlayingOnAnotherServerKeepsTheLocalPlayer) {
    Play(agree + R"(
        wait popup PlatformLogin
        tap Guest/Button
        wait Background/Yes
        tap Background/Yes
        wait scene Main
        wait idle
        server as/ChangeName {"_userName": "Wren"}
    )");
    ServerProcess other(BuildPath("emberstage-server"), {"--data", folder.path / "other"});
    Play(R"(
        wait scene Main
        wait idle
        run 5 seconds
        expect UserInfoGroup/CreateName
        phone signIn {"account": "Wren"}
        tap TopUI/Menu
        tap Grid/Option
        wait idle
        tap Google/Off
        wait Google/On
        tap Google/On
        tap Background/Yes
        wait popup Policy
    )",
         other.Url());
    Play("wait scene Main\nwait idle\nexpect text UserInfoGroup/Name Wren");
}

TEST_F(LoginWalk, CreatesNoGuestAccountThatTheDeviceCannotSave) {
    PopupPlatformLogin::IsAnswer = false;
    Program program({.isOffscreen = true, .dataFolder = folder.path / "data"});
    Steps steps(BuildPath("pictures"));
    Preferences::Flush();
    const auto preferences = folder.path / "data/preferences.json";
    std::filesystem::remove(preferences);
    std::filesystem::create_directories(preferences / "in the way");  // as if the disk were full
    Scenes::Load("Title");
    steps.Play("allow errors \"Cannot write\"" + agree + R"(
        wait Background/Yes
        expect text Msg <text 46055>
    )");
    EXPECT_EQ(Global::LoginID(), "");

    std::filesystem::remove_all(preferences);
    steps.Play(R"(
        tap Background/Yes
        wait popup PlatformLogin
    )");
    EXPECT_NE(Files::Load(preferences)->find(Global::LoginID()), std::string::npos);
}

TEST_F(LoginWalk, OffersToRetryWhileTheServerIsDown) {
    Play("wait Background/Yes\ntap Background/Yes\nrun 60\nwait Background/Yes", "http://127.0.0.1:9");
}
