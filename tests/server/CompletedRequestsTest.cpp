#include "server/CompletedRequests.h"

#include <gtest/gtest.h>

#include "server/state/Database.h"

TEST(CompletedRequests, RemembersCompletedRequestsForTenMinutes) {
    Database database(":memory:");
    CompletedRequests memory(database, 100);
    const auto start = CompletedRequests::Clock::now();
    EXPECT_EQ(memory.Find("buy"), std::nullopt);
    memory.Record("buy", start);
    memory.Keep("buy", "bought", start);
    EXPECT_EQ(memory.Find("buy"), "bought");
    memory.Record("list", start);
    memory.Keep("list", std::string(101, 'l'), start);
    EXPECT_EQ(memory.Find("list"), "") << "the answer is too large to keep";
    EXPECT_EQ(memory.Find("buy"), "bought");
    EXPECT_EQ(CompletedRequests(database).Find("buy"), "") << "after a restart, only that it was carried out is known";

    memory.Keep("sell", std::string(100, 's'), start);
    EXPECT_EQ(memory.Find("buy"), "") << "its answer had to make room";

    const auto later = start + CompletedRequests::span;
    for (int seconds : {0, 2}) {
        EXPECT_EQ(memory.Find("buy"), "");
        const std::string request = std::to_string(seconds);
        memory.Record(request, later + std::chrono::seconds(seconds));
        memory.Keep(request, "", later + std::chrono::seconds(seconds));
    }
    EXPECT_EQ(memory.Find("buy"), std::nullopt);
    EXPECT_EQ(memory.Find("sell"), std::nullopt);
}
