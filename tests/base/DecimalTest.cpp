#include <gtest/gtest.h>

#include <stdexcept>
#include "base/numbers/Decimal.h"

namespace {

Decimal D(std::string_view text) {
    return Decimal::TryParse(text).value();
}

const char* largest = "79228162514264337593543950335";

}  // namespace

TEST(Decimal, ArithmeticIsExactAndKeepsItsScale) {
    struct {
        const char* a;
        char operation;
        const char* b;
        const char* result;
    } cases[] = {
        {"0.1", '+', "0.2", "0.3"},
        {"1.50", '+', "1.5", "3.00"},
        {"5", '-', "5.00", "0.00"},
        {"-1.5", '+', "0.25", "-1.25"},
        {"79228162514264337593543950334", '+', "0.5", "79228162514264337593543950334"},
        {"79228162514264337593543950333", '+', "0.5", "79228162514264337593543950334"},
        {"1.50", '*', "-2.0", "-3.000"},
        {"0", '*', "-2", "0"},
        {"1.0000000000000000000000000001", '*', "1.0000000000000000000000000001", "1.0000000000000000000000000002"},
        {"0.00000000000001", '*', "0.000000000000005", "0.0000000000000000000000000000"},
        {"0.00000000000003", '*', "0.000000000000005", "0.0000000000000000000000000002"},
        {"9999999999999999", '*', "999999999999.9999", "9999999999999998000000000000"},
        {"1", '/', "3", "0.3333333333333333333333333333"},
        {"2", '/', "3", "0.6666666666666666666666666667"},
        {"200", '/', "3", "66.666666666666666666666666667"},
        {"1", '/', "8", "0.125"},
        {"10", '/', "2.50", "4"},
        {"-1.00", '/', "1", "-1.00"},
        {largest, '/', "10", "7922816251426433759354395033.5"},
        {"1", '/', largest, "0.0000000000000000000000000000"},
        {"7.5", '%', "2", "1.5"},
        {"-7.5", '%', "2", "-1.5"},
        {"7", '%', "0.75", "0.25"},
        {"1", '%', largest, "1"},
        {largest, '%', "1.1", "0.3"},
        {"0.5", '%', largest, "0.5"},
    };
    for (auto& [left, operation, right, result] : cases) {
        auto a = D(left), b = D(right);
        auto value = operation == '+'   ? a + b
                     : operation == '-' ? a - b
                     : operation == '*' ? a * b
                     : operation == '/' ? a / b
                                        : a % b;
        EXPECT_EQ(value.ToString(), result) << left << ' ' << operation << ' ' << right;
    }
}

TEST(Decimal, ThrowsOnOverflowAndDivisionByZero) {
    EXPECT_THROW(D("1") / D("0.0"), std::domain_error);
    EXPECT_THROW(D("1") % D("0.0"), std::domain_error);
    EXPECT_THROW(D(largest) + D("0.5"), std::overflow_error);
    EXPECT_THROW(D(largest) * D("1.1"), std::overflow_error);
    EXPECT_THROW(D(largest) / D("0.1"), std::overflow_error);
    EXPECT_THROW(Decimal(1e30), std::overflow_error);
    EXPECT_THROW(Decimal{std::numeric_limits<double>::quiet_NaN()}, std::overflow_error);
}

TEST(Decimal, FloatsConvertWithTheirSignificantDigits) {
    struct {
        Decimal value;
        const char* text;
    } cases[] = {
        {Decimal(0.1f), "0.1"},
        {Decimal(1.1f), "1.1"},
        {Decimal(16777216.f), "16777220"},
        {Decimal(-0.15f), "-0.15"},
        {Decimal(1.0f), "1"},
        {Decimal(0.9999999999999999), "1"},
        {Decimal(0.1), "0.1"},
        {Decimal(0.1 + 0.2), "0.3"},
        {Decimal(123456789.123456789), "123456789.123457"},
        {Decimal(1e28), "10000000000000000000000000000"},
        {Decimal(1e-20), "0.00000000000000000001"},
        {Decimal(1e-40), "0"},
        {Decimal(-0.0), "0"},
        {Decimal(0.3333333333333333), "0.333333333333333"},
    };
    for (auto& [value, text] : cases) EXPECT_EQ(value.ToString(), text);
    EXPECT_EQ(D("0.1").ToDouble(), 0.1);
    EXPECT_EQ(D("-1.10").ToFloat(), -1.1f);
}

TEST(Decimal, ConversionsToIntegersAreClamped) {
    struct {
        const char* text;
        int truncated, rounded;
    } cases[] = {
        {"2.5", 2, 2},
        {"3.5", 3, 4},
        {"-0.5", 0, 0},
        {"-1.5", -1, -2},
        {"2.51", 2, 3},
        {"-2.9", -2, -3},
        {"3000000000", INT32_MAX, INT32_MAX},
        {"-3000000000", INT32_MIN, INT32_MIN},
        {"-2147483648", INT32_MIN, INT32_MIN},
    };
    for (auto& [text, truncated, rounded] : cases) {
        EXPECT_EQ(D(text).Truncate<int>(), truncated) << text;
        EXPECT_EQ(D(text).RoundHalfEven<int>(), rounded) << text;
    }
    EXPECT_EQ(D(largest).Truncate<int64_t>(), INT64_MAX);
    EXPECT_EQ((-D(largest)).RoundHalfEven<int64_t>(), INT64_MIN);
    EXPECT_EQ(Decimal(INT64_MIN).Truncate<int64_t>(), INT64_MIN);
    EXPECT_EQ(D("-1").Truncate<unsigned>(), 0u);
    EXPECT_EQ(D("2.345").Round(2).ToString(), "2.34");
}

TEST(Decimal, ComparesByValue) {
    EXPECT_EQ(D("1.5"), D("1.50"));
    EXPECT_EQ(D("-0"), D("0.00"));
    EXPECT_LT(D("-2"), D("-1.99"));
    EXPECT_LT(D("-1"), D("0"));
    EXPECT_GT(D(largest), D("7.9228162514264337593543950335"));
}

TEST(Decimal, Parses) {
    struct {
        const char* text;
        std::optional<std::string> value;
    } cases[] = {
        {"+12.340", "12.340"},
        {".5", "0.5"},
        {"5.", "5"},
        {"-0.0", "0.0"},
        {"", {}},
        {".", {}},
        {"-", {}},
        {"1e3", {}},
        {"1,000", {}},
        {"1.2.3", {}},
        {" 1", {}},
        {"0x1", {}},
        {largest, largest},
        {"79228162514264337593543950336", {}},
        {"79228162514264337593543950335.5", {}},
        {"79228162514264337593543950335.4", largest},
        {"0.00000000000000000000000000025", "0.0000000000000000000000000002"},
        {"0.000000000000000000000000000250001", "0.0000000000000000000000000003"},
    };
    for (auto& [text, value] : cases) {
        auto parsed = Decimal::TryParse(text);
        EXPECT_EQ(parsed ? std::optional(parsed->ToString()) : std::nullopt, value) << text;
    }
}

TEST(Decimal, ConvertsToAndFromStoredWords) {
    auto words = D("-12.345").Words();
    EXPECT_EQ(words, (std::array<int32_t, 4>{12345, 0, 0, INT32_MIN | 3 << 16}));
    EXPECT_EQ(Decimal::FromWords(words).ToString(), "-12.345");
    EXPECT_EQ(Decimal::FromWords(D(largest).Words()), D(largest));
    EXPECT_THROW(Decimal::FromWords({1, 0, 0, 29 << 16}), std::invalid_argument);
    EXPECT_THROW(Decimal::FromWords({1, 0, 0, 1}), std::invalid_argument);
}
