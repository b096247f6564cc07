#include <gtest/gtest.h>

#include <stdexcept>
#include "base/numbers/Numbers.h"

#include <cmath>

#include "base/numbers/Decimal.h"

TEST(Numbers, IntegersParseStrictly) {
    struct {
        const char* text;
        std::optional<int> value;
    } cases[] = {{"5", 5},           {" +5\t", 5}, {"-5", -5},  {"2147483647", INT32_MAX},
                 {"2147483648", {}}, {"5.0", {}},  {"1e3", {}}, {"0x5", {}},
                 {"", {}},           {" ", {}},    {"+-5", {}}, {"5 5", {}},
                 {"+", {}},          {"1,000", {}}};
    for (auto& [text, value] : cases) EXPECT_EQ(TryParseNumber<int>(text), value) << text;
    EXPECT_EQ(TryParseNumber<uint8_t>("256"), std::nullopt);
    EXPECT_EQ(TryParseNumber<uint8_t>("-1"), std::nullopt);
    EXPECT_EQ(ParseNumber<int64_t>("-9223372036854775808"), INT64_MIN);
    EXPECT_THROW(ParseNumber<int>("x"), std::invalid_argument);
}

TEST(Numbers, ParsesFloats) {
    EXPECT_EQ(TryParseNumber<float>(" +1.5e2 "), 150.f);
    EXPECT_EQ(TryParseNumber<double>("-.5"), -0.5);
    EXPECT_EQ(TryParseNumber<double>("-INF"), -INFINITY);
    EXPECT_TRUE(std::isnan(ParseNumber<float>("NaN")));
    for (auto text : {"inf", "nan", "1,5", "0x1p3", "", "1.5f", "--1"})
        EXPECT_EQ(TryParseNumber<double>(text), std::nullopt) << text;
    EXPECT_EQ(ParseNumber<Decimal>(" 1.50 ").ToString(), "1.50");
}
