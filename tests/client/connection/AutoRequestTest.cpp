#include "client/connection/AutoRequest.h"

#include "base/time/GameClock.h"
#include "client/account/AccountRequests.h"
#include "engine/objects/Time.h"
#include "support/client/ConnectionFixture.h"

namespace {

class AutoRequestTest : public ConnectionFixture {
protected:
    // Returns how many requests are sent within this time.
    size_t SentWithin(float seconds) {
        received.clear();
        for (float passed = 0; passed < seconds; passed += Time::Delta()) Frame();
        return received.size();
    }
};

TEST_F(AutoRequestTest, SendsAtItsIntervalUpToItsLimit) {
    AutoRequest::Add<WWWGetNotice>({._maxReqCount = 3, ._intervalSeconds = 7});
    AutoRequest::Add<WWWGetNotice>({._intervalSeconds = 1});
    EXPECT_EQ(SentWithin(1), 1u);
    EXPECT_EQ(SentWithin(8), 0u);
    EXPECT_EQ(SentWithin(2), 1u);
    EXPECT_EQ(SentWithin(30), 1u);

    AutoRequest::Add<WWWGetNotice>({._intervalSeconds = 1});
    EXPECT_EQ(SentWithin(16), 3u) << "the finished one has made room";
    AutoRequest::Instance().CleanUp(false);
    EXPECT_EQ(SentWithin(11), 0u);
}

TEST_F(AutoRequestTest, WaitsForItsSceneButNotPastMidnight) {
    Enter("Battle");
    AutoRequest::Add<WWWGetNotice>({._intervalSeconds = 10});
    EXPECT_EQ(SentWithin(12), 0u);
    Clock::Advance(Util::GetNextDayAtMidnight(1) - Util::GetCurrentTime());
    EXPECT_EQ(SentWithin(20), 1u);
    Enter("Main");
    EXPECT_EQ(SentWithin(6), 1u);
}

TEST_F(AutoRequestTest, SendsOneAtATimeAndAfterThePlayersOwnRequests) {
    AutoRequest::Add<WWWGetNotice>();
    AutoRequest::Add<WWWClientSaveGet>();
    AutoRequest::Add<WWWGetDBGameConfig>();
    Frame(2);
    WebConnector::Instance().Add<WWWChangeName>().Req();
    Frame(30);
    ASSERT_EQ(received.size(), 4u);
    EXPECT_EQ(received[1].name, "ChangeName");
}

}  // namespace
