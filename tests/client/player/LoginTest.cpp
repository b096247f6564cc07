#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "client/player/PlayerHooks.h"
#include "support/client/FrameFixture.h"

namespace {

class LoginTest : public FrameFixture {
protected:
    ~LoginTest() override { hooks = {}; }

    PlayerHooks& hooks = PlayerHooks::Get();
};

// The box leads back to the title, where a new guest is made.
TEST_F(LoginTest, WithoutALoginIdNobodyLogsIn) {
    std::string calls;
    hooks.login = [&] { calls += "login "; };
    hooks.stopConnector = [&] { calls += "stop "; };
    Enter("Main");
    Notes();
    Global::SetLoginID("");
    Global::Instance().LoginToServer();
    Frame(30);
    EXPECT_EQ(calls, "");
    EXPECT_TRUE(MsgBox::Instance().CloseTopMsg());
    Frame(200);
    EXPECT_EQ(calls, "stop ");
    EXPECT_EQ(SceneDirector::GetLastScene(), "Title");
    EXPECT_FALSE(MsgBox::Instance().CheckOpenPopup());
}

}  // namespace
