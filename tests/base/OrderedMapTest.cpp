#include <gtest/gtest.h>
#include "base/OrderedMap.h"

namespace {

std::string Keys(const OrderedMap<std::string, int>& map) {
    std::string keys;
    for (auto& [key, value] : map) keys += key + std::to_string(value);
    return keys;
}

}  // namespace

TEST(OrderedMap, KeepsTheOrderOfFirstInsertion) {
    OrderedMap<std::string, int> map{{"z", 1}, {"a", 2}};
    int& first = map["z"];
    for (int i = 0; i < 1000; ++i) map[std::to_string(i)] = i;
    for (int i = 0; i < 1000; ++i) EXPECT_EQ(map.erase(std::to_string(i)), 1u);
    first = 3;
    map["m"] = 4;
    EXPECT_FALSE(map.try_emplace("a", 9).second);
    EXPECT_EQ(Keys(map), "z3a2m4");

    auto copy = map;
    copy.erase("a");
    copy["a"] = 5;
    EXPECT_EQ(Keys(copy), "z3m4a5");
    EXPECT_EQ(Keys(map), "z3a2m4");

    map = std::move(copy);
    map["z"] = 6;
    EXPECT_EQ(Keys(map), "z6m4a5");
    EXPECT_EQ(map.find(std::string_view("q")), map.end());
    EXPECT_THROW(map.at("q"), std::out_of_range);
}
