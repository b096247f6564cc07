#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <map>
#include <stdexcept>
#include "base/numbers/Random.h"

#include <thread>

namespace {

// Counts how often each value comes up in 10,000 draws.
std::map<int, int> Counts(const std::function<int()>& draw) {
    std::map<int, int> counts;
    for (int i = 0; i < 10'000; ++i) ++counts[draw()];
    return counts;
}

}  // namespace

TEST(Random, RangesExcludeTheUpperBound) {
    EXPECT_EQ(Util::Next(5, 5), 5);
    EXPECT_EQ(Util::Next(0), 0);
    EXPECT_EQ(Util::Next(1), 0);
    EXPECT_THROW(Util::Next(-1), std::out_of_range);
    EXPECT_THROW(Util::Next(2, 1), std::out_of_range);

    auto dice = Counts([] { return Util::Next(-3, 3); });
    EXPECT_EQ(dice.size(), 6u);
    for (auto& [value, count] : dice) {
        EXPECT_TRUE(value >= -3 && value < 3);
        EXPECT_NEAR(count, 1667, 250);
    }
    // The full range of int, and the limits of RandomSeed.
    auto halves = Counts([] { return Util::Next(INT32_MIN, INT32_MAX) < 0; });
    EXPECT_NEAR(halves[0], 5000, 400);
    int lowest = 10'000, highest = 0;
    for (int i = 0; i < 200'000; ++i) {
        int seed = Util::RandomSeed();
        lowest = std::min(lowest, seed);
        highest = std::max(highest, seed);
    }
    EXPECT_EQ(lowest, 1);
    EXPECT_EQ(highest, 10'000);
}

TEST(Random, WeightedPicks) {
    using Weights = std::vector<int>;
    struct {
        Weights weights;
        int picked, valuePicked;  // the only possible results
    } edges[] = {{{}, -1, 0}, {{0, 0}, -2, 0}, {{0, 1, 0}, 1, 1}, {{INT32_MAX, 0}, 0, 0}};
    for (auto& [weights, picked, valuePicked] : edges) {
        EXPECT_EQ(Util::RandomSeed(weights), picked);
        EXPECT_EQ(Util::getRandomSeedValue(weights), valuePicked);
    }
    EXPECT_THROW(Util::RandomSeed(Weights{-1}), std::out_of_range);

    auto counts = Counts([] { return Util::RandomSeed(Weights{3, 0, 7}); });
    EXPECT_EQ(counts.count(1), 0u);
    EXPECT_NEAR(counts[0], 3000, 300);
    EXPECT_NEAR(counts[2], 7000, 300);

    std::vector<std::pair<int, int>> pairs = {{101, 1}, {205, 1}};
    counts = Counts([&] { return Util::RandomSeed(pairs); });
    EXPECT_EQ(counts.size(), 2u);
    EXPECT_NEAR(counts[101], 5000, 300);
    EXPECT_EQ(Util::RandomSeed(std::vector<std::pair<int, int>>()), -1);
}

TEST(Random, ShufflesGiveEveryOrderTheSameChance) {
    std::map<std::string, int> orders;
    for (int i = 0; i < 12'000; ++i) {
        std::string cards = "abc";
        ShuffleData::Shuffle(cards);
        ++orders[cards];
    }
    EXPECT_EQ(orders.size(), 6u);
    for (auto& [order, count] : orders) EXPECT_NEAR(count, 2000, 250) << order;
}

TEST(Random, SeedsAreRepeatableAndThreadsDiffer) {
    auto draw = [] { return Util::GetRandom().Bits(); };
    Util::SetRandomSeed(7);
    auto first = draw();
    uint64_t other = 0;
    std::thread([&] { other = draw(); }).join();
    EXPECT_NE(other, first);
    Util::SetRandomSeed(7);
    EXPECT_EQ(draw(), first);
    Util::SetRandomSeed(8);
    EXPECT_NE(draw(), first);
}
