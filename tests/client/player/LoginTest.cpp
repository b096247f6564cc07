#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "client/player/PlayerRequests.h"
#include "support/client/ConnectionFixture.h"

namespace {

using LoginTest = ConnectionFixture;

// The box leads back to the title, where a new guest account is created.
TEST_F(LoginTest, WithoutALoginIdTheGameReturnsToTheTitle) {
    Global::SetLoginID("");
    Global::Instance().LoginToServer();
    Frame(30);
    EXPECT_TRUE(MsgBox::Instance().CloseTopMsg());
    Frame(200);
    WebConnector::Instance().Add<WWWGetItems>().Req();
    Frame(5);
    EXPECT_TRUE(received.empty()) << "the connector has stopped";
    EXPECT_EQ(SceneDirector::GetLastScene(), "Title");
    EXPECT_FALSE(MsgBox::Instance().CheckOpenPopup());
}

}  // namespace
