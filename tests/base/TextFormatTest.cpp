#include <gtest/gtest.h>

#include <stdexcept>
#include "base/text/TextFormat.h"

#include "base/Log.h"
#include "base/text/Plurals.h"

TEST(TextFormat, FormatsNumbersAndDates) {
    auto decimal = [](const char* text) { return Decimal::TryParse(text).value(); };
    struct {
        TextArgument value;
        const char* format;
        const char* text;
    } cases[] = {
        {1234567, "N0", "1,234,567"},
        {-999, "N0", "-999"},
        {-1000, "N0", "-1,000"},
        {0, "N0", "0"},
        {INT64_MIN, "N0", "-9,223,372,036,854,775,808"},
        {UINT64_MAX, "", "18446744073709551615"},
        {2.5, "N0", "3"},
        {-0.4, "N0", "0"},
        {999.996f, "N2", "1,000.00"},
        {1234.5, "N2", "1,234.50"},
        {0.05f, "F1", "0.1"},
        {0.04f, "F1", "0.0"},
        {0.05f, "P0", "5%"},
        {12.345, "P1", "1,234.5%"},
        {decimal("1.005"), "F2", "1.01"},
        {decimal("0.00"), "N0", "0"},
        {decimal("0.004"), "F1", "0.0"},
        {decimal("1.500"), "#,0.###", "1.5"},
        {0, "P0", "0%"},
        {12, "F2", "12.00"},
        {7, "D2", "07"},
        {-7, "D3", "-007"},
        {7, "00", "07"},
        {123, "00", "123"},
        {7.5f, "000", "008"},
        {0.5, "##0.000", "0.500"},
        {12.34567, "##0.000", "12.346"},
        {1234.5, "#,0.###", "1,234.5"},
        {0.25, "#,0.###", "0.25"},
        {1000000, "#,0.###", "1,000,000"},
        {0, "#", ""},
        {0.05f, "%0", "%5"},
        {-12.345, "%#,0.0", "-%1,234.5"},
        {0, "0%", "0%"},
        {decimal("0.125"), "0 %", "13\u00a0%"},
        {1, "0.0\u00a0%", "100.0\u00a0%"},
        {0.15f * 100, "", "15"},
        {0.1 + 0.2, "", "0.3"},
        {12345678.f, "", "1.234568E+07"},
        {1234567.f, "", "1234567"},
        {0.0001, "", "0.0001"},
        {0.00001, "", "1E-05"},
        {-0.0, "", "0"},
        {1e300, "", "1E+300"},
        {decimal("-1.50"), "", "-1.50"},
        {"text", "N0", "text"},
        {DateTime(2024, 3, 7, 9), "yyyy-MM-dd", "2024-03-07"},
        {DateTime(2024, 3, 7, 9), "", "03/07/2024 09:00:00"},
    };
    for (auto& [value, format, text] : cases) EXPECT_EQ(value.ToString(format), text) << format;
    for (auto format : {"Q", "N-1", "N100", "D2", "0.0.0", "0%0", "%", "0  %", "%0%"})
        EXPECT_THROW(TextArgument(1.5).ToString(format), std::invalid_argument) << format;
}

TEST(TextFormat, FillsInPlaceholders) {
    EXPECT_EQ(FormatText("{1}{0} {{{0}}} {1:N0}", "a", 1000), "1000a {a} 1,000");
    EXPECT_EQ(FormatText("[{0,5}][{0,-5}][{1,3}]", 42, "한국"), "[   42][42   ][ 한국]");
    EXPECT_EQ(FormatText("{0,7:##0.000}%", 12.5), " 12.500%");
    EXPECT_EQ(FormatText("{0:day|days} {1:day|days} {2:day|days}", 1, 11, 1.2), "day days day");
    EXPECT_EQ(FormatText("plain"), "plain");
}

TEST(TextFormat, PluralsFollowTheLanguage) {
    using enum SupportLanguage::Language;
    struct {
        SupportLanguage::Language language;
        const char *words, *of0, *of1, *of3, *of21, *of1000000;
    } cases[] = {{English, "day|days", "days", "day", "days", "days", "days"},
                 {French, "jour|jours", "jour", "jour", "jours", "jours", "jours"},
                 {Russian, "день|дня|дней", "дней", "день", "дня", "день", "дней"},
                 {Russian, "day|days", "days", "day", "days", "days", "days"}};  // not yet translated
    for (auto& [language, words, of0, of1, of3, of21, of1000000] : cases)
        for (auto [number, word] : {std::pair(0, of0), {1, of1}, {3, of3}, {21, of21}, {1'000'000, of1000000}})
            EXPECT_EQ(Plurals::Choose(words, number, language), word) << number;
    EXPECT_EQ(Plurals::Count(Japanese), 1);
}

TEST(TextFormat, InvalidFormatsAreLoggedAndReturnedUnchanged) {
    int errors = 0;
    auto previous = Log::SetSink([&](Log::Level, std::string_view) { ++errors; });
    std::vector<const char*> texts = {"{1}", "{",    "}",     "{0",    "{0}}",           "{x}",
                                      "{}",  "{-1}", "{0:Q}", "{0,x}", "{0,2000000000}", "{99999999999}"};
    for (auto text : texts) EXPECT_EQ(FormatText(text, 1), text);
    Log::SetSink(previous);
    EXPECT_EQ(errors, static_cast<int>(texts.size()));
}
