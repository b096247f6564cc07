#include <gtest/gtest.h>
#include "engine/EngineLoop.h"

#include "base/time/Clock.h"
#include "engine/objects/Time.h"
#include "engine/web/Web.h"
#include "support/ScriptedTransport.h"

namespace {

// Responds only after a while, and to the last request first.
class SlowTransport : public WebTransport {
public:
    void Send(WebRequest& request) override { _sent.push_back(&request); }
    void Drop(WebRequest& request) override { std::erase(_sent, &request); }
    bool Update(int) override {
        if (++_updates % 10 == 0 && !_sent.empty()) {
            auto* last = _sent.back();
            _sent.pop_back();
            last->Finish({.status = 200});
        }
        return !_sent.empty();
    }

private:
    std::vector<WebRequest*> _sent;
    int _updates = 0;
};

}  // namespace

class FixedTimeTest : public testing::Test {
protected:
    FixedTimeTest() { EngineLoop::UseFixedTime(); }
    ~FixedTimeTest() override {
        EngineLoop::UseRealTime();
        Web::Stop();
    }
};

TEST_F(FixedTimeTest, EachFrameAdvancesAllClocksEqually) {
    auto day = Clock::UtcNow();
    int ticks = Clock::TickCount();
    double now = Time::RealNow();
    for (int i = 0; i < 60; ++i) EngineLoop::Next();
    EXPECT_NEAR((Clock::UtcNow() - day).TotalSeconds(), 1, 1e-4);
    EXPECT_NEAR(Clock::TickCount() - ticks, 1000, 1);
    EXPECT_NEAR(Time::RealNow() - now, 1, 1e-4);
}

TEST_F(FixedTimeTest, ResponsesArriveInTheNextFrameInRequestOrder) {
    Web::Start(std::make_unique<SlowTransport>());
    std::string order;
    std::vector<Shared<WebRequest>> requests;
    auto ask = [&](char name, std::function<void()> also) {
        requests.push_back(Web::Get("", {.whenDone = [&order, name, also] {
                                        order += name;
                                        if (also) also();
                                    }}));
    };
    ask('a', [&] {
        requests[2]->Cancel();
        ask('d', nullptr);
    });
    ask('b', nullptr);
    ask('c', nullptr);
    EngineLoop::Next();
    EXPECT_EQ(order, "ab");
    EngineLoop::Next();
    EXPECT_EQ(order, "abd");
}
