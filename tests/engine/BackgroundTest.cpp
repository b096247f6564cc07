#include <gtest/gtest.h>

#include <stdexcept>
#include "engine/objects/Background.h"

#include <future>
#include <thread>

#include "support/LogLines.h"
#include "support/RefusedThreads.h"

TEST(Background, BlocksAFrameOnlyWhenToldTo) {
    LogLines log;
    std::promise<void> leave;
    std::string done;
    auto rest = [&](char letter) { return [&done, letter] { done += letter; }; };
    Background::Do([&, left = leave.get_future().share()] {
        left.wait();
        return rest('a');
    });
    Background::Update();
    EXPECT_EQ(done, "");

    Background::Do([]() -> Background::Continuation { throw std::runtime_error("no luck"); });
    Background::Do([&] {
        return [&] {
            done += 'b';
            Background::Do([&] { return rest('c'); });
        };
    });
    leave.set_value();
    Background::SetWaiting(true);
    Background::Update();
    EXPECT_EQ(done, "ab") << "in the order in which they were started";
    EXPECT_EQ(log.Count("no luck"), 1);
    Background::Update();
    EXPECT_EQ(done, "abc");
    Background::SetWaiting(false);
}

TEST(Background, RunsInTheNextFrameWhenTheSystemRefusesAThread) {
    std::thread::id worker;
    bool isDone = false;
    {
        const RefusedThreads refused;
        Background::Do([&] {
            worker = std::this_thread::get_id();
            return [&] { isDone = true; };
        });
    }
    EXPECT_FALSE(isDone);
    Background::Update();
    EXPECT_TRUE(isDone);
    EXPECT_EQ(worker, std::this_thread::get_id());
}
