#include "client/core/Option.h"
#include "client/frame/windows/MsgBox.h"
#include "client/services/AOSInAppReview.h"
#include "client/services/PushHandler.h"
#include "client/services/spare/AOSInAppUpdate.h"
#include "client/services/spare/AndroidPermissionUtil.h"
#include "engine/device/Device.h"
#include "phone/Permissions.h"
#include "support/client/PhoneFixture.h"

namespace {

using DeviceServicesTest = PhoneFixture;

TEST_F(DeviceServicesTest, RemindersNeedInitialisationAndThePlayersConsent) {
    auto& push = PushHandler::Instance();
    push.AddLocalPush(1, "Too early", "", 5);
    push.Initialize();
    push.AddLocalPush(1, "Curtain up", "", 3725);
    Option::SetOptionEnablePush(false);
    push.AddLocalPush(1, "Unwanted", "", 5);
    EXPECT_EQ(Heard("reminder "), "reminder \"Curtain up\" in 1:02:05");
}

TEST_F(DeviceServicesTest, AFailedReviewOpensTheStorePage) {
    int opened = 0;
    Device::SetUrlOpener([&](auto&) { return ++opened; });
    AOSInAppReview::Request("https://store.example");
    Play("tap Stars/4\nexpect Stars/3/On\nexpect no Stars/5/On\npicture Review\ntap Review/Submit\nexpect no Review");
    EXPECT_EQ(opened, 0);
    for (auto* step : {"launch", "request"}) {
        PhoneAnswers::Tell("review", step, "fails");
        AOSInAppReview::Request("https://store.example");
        Frame(5);
    }
    EXPECT_EQ(opened, 2);
}

TEST_F(DeviceServicesTest, AnUpdateCheckReportsOnce) {
    using enum AOSInAppUpdate::UpdateState;
    const std::tuple<const char*, AOSInAppUpdate::UpdateState, const char*> cases[] = {
        {R"({"info": ""})", Immediate, "true 1 false 0"},
        {R"({"info": "fails"})", Flexible, "false 0 false 0"},
        {R"({"info": "inProgress"})", Flexible, "true 3 false 0"},
        {R"({"info": "inProgress"})", Immediate, "true 3 true 0"},
        {R"({"info": "available"})", None, "true 2 false 0"},
        {R"({"info": "available"})", Immediate, "true 2 false 3"},
        {R"({"info": "available"})", Flexible, "true 2 true 3"},
        {R"({"start": "cancelled"})", Flexible, "true 2 false 7"},
    };
    auto& update = AOSInAppUpdate::Instance();
    auto note = [this](auto, bool hasInfo, auto availability, bool isUpdated, auto status) {
        Note(fmt::format("{} {} {} {}", hasInfo, int(availability), isUpdated, int(status)));
    };
    for (auto [told, state, expected] : cases) {
        PhoneAnswers::Tell("update", told);
        update.Run(AOSInAppUpdate::CheckForUpdate(state, {&update, note}));
        Heard();
        EXPECT_EQ(Calls(), expected) << told;
    }
}

TEST_F(DeviceServicesTest, OnlyARequiredPermissionBlocksThePlayer) {
    auto& permissions = Scenes::Current().Create("Permissions").Add<AndroidPermissionUtil>();
    int done = 0;
    permissions.InitPermission({&permissions, [&] { ++done; }});
    Play(R"(
        tap Background/Close
        wait Permission/Deny
        picture Permission
        tap Permission/Deny
        tap Permission/Never
        tap Background/Yes
        run 40
        tap Background/Close
        tap Permission/Never
        tap Background/Yes)");
    EXPECT_EQ(Heard("the game"), "the game's settings open");
    EXPECT_EQ(done, 0);

    Permissions::Instance().Grant("android.permission.READ_EXTERNAL_STORAGE");
    permissions.Resumed();
    Heard();
    permissions.InitPermission({&permissions, [&] { ++done; }});
    Heard();
    EXPECT_EQ(done, 2);
    EXPECT_FALSE(MsgBox::Instance().IsMsgBoxOpen());
}

}  // namespace
