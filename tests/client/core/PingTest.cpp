#include "base/time/Clock.h"
#include "client/core/CheckNetObj.h"
#include "client/core/pingChecker.h"
#include "engine/web/Web.h"
#include "support/EngineFixture.h"
#include "support/ScriptedTransport.h"

using eLevel = pingChecker::eLevel;

class PingTest : public EngineFixture {
protected:
    PingTest() {
        Clock::Hold(DateTime(2024, 3, 7));
        Web::Start(std::make_unique<ScriptedTransport>([this](auto&) {
            ++samples;
            Clock::Advance(TimeSpan::FromSeconds(answerTime));
            return WebAnswer{.error = isReachable ? "" : "unreachable", .status = status};
        }));
    }
    ~PingTest() override {
        Web::Stop();
        Clock::Release();
    }

    // Runs a frame for each second of the game clock, and returns how many samples were taken.
    int SamplesIn(int seconds) {
        samples = 0;
        while (seconds-- > 0) {
            Clock::Advance(TimeSpan::FromSeconds(1));
            Frame(1, 1);
        }
        return samples;
    }

    bool isReachable = true;
    int status = 200;
    double answerTime = 0;
    int samples = 0;
};

TEST_F(PingTest, RatesTheConnectionByItsLastSamples) {
    auto& checker = scene.Add<pingChecker>();
    EXPECT_EQ(SamplesIn(10), 0) << "not set up yet";
    checker.init(true, "http://ping", 3, 30, 5, 5, 2);

    EXPECT_EQ(SamplesIn(20), 4) << "at once, then after more than 5 seconds";
    EXPECT_EQ(checker.GetLevel(), eLevel::bad) << "four are too few";
    isReachable = false;
    EXPECT_EQ(SamplesIn(6), 1);
    EXPECT_EQ(checker.GetLevel(), eLevel::good) << "one failure in five";
    EXPECT_EQ(SamplesIn(24), 0);
    EXPECT_EQ(SamplesIn(7), 1);
    EXPECT_EQ(checker.GetLevel(), eLevel::bad) << "two failures in five";

    isReachable = true;
    SamplesIn(30);
    EXPECT_EQ(checker.GetLevel(), eLevel::good);
    Clock::Hold(DateTime(2024, 3, 6));
    EXPECT_EQ(SamplesIn(10), 1) << "the clock was set back";
    answerTime = 3;
    SamplesIn(70);
    EXPECT_EQ(checker.GetLevel(), eLevel::bad) << "answers that take 3 seconds are too late";

    checker.init(true, "http://ping", 3, 30, 0, 5, 2);
    Frame();  // lets the pending sample finish
    EXPECT_EQ(SamplesIn(100), 0);
}

class Asker : public Component {
public:
    void OnPing(bool isResult, CheckNetObj& probe) {
        ++outcomes;
        if (isResult || !probe.IsRetry()) return probe._availableCallBack(isResult);
        probe.OnRetry();
    }
    void OnAvailable(bool isNowAvailable) { isAvailable = isNowAvailable; }

    int outcomes = 0;
    std::optional<bool> isAvailable;
};

TEST_F(PingTest, A404CountsAsReachableButA502DoesNot) {
    for (auto [answer, isThere] : {std::pair{404, true}, {502, false}}) {
        status = answer;
        auto& asker = scene.Add<Asker>();
        auto& probe = scene.Add<CheckNetObj>();
        probe.initPing("http://ping", 1, {&asker, &Asker::OnPing}, {&asker, &Asker::OnAvailable});
        Frame(3, 0.1f);
        EXPECT_EQ(asker.isAvailable, isThere) << answer;
        probe.Remove();
        asker.Remove();
    }
}

TEST_F(PingTest, AProbeRetriesUpToItsLimit) {
    isReachable = false;
    for (auto [budget, attempts] : {std::pair{3, 3}, {1, 1}, {0, 1}}) {
        auto& asker = scene.Add<Asker>();
        auto& probe = scene.Add<CheckNetObj>();
        probe.initPing("http://ping", uint8_t(budget), {&asker, &Asker::OnPing}, {&asker, &Asker::OnAvailable});
        Frame(3, 0.1f);
        EXPECT_EQ(asker.outcomes, 1) << "the next attempt waits for a second";
        Frame(40, 0.1f);
        EXPECT_EQ(asker.outcomes, attempts) << budget;
        EXPECT_EQ(asker.isAvailable, false);
        probe.Remove();
        asker.Remove();
    }
}
