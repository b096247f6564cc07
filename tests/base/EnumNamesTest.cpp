#include <gtest/gtest.h>

#include <stdexcept>
#include "base/EnumNames.h"

NAMED_ENUM(Season, None = -1, Spring = 10, Summer, Autumn = 5, Winter)

struct Shop {
    NESTED_ENUM(Sort, Price, openMenu_Name)
};

TEST(EnumNames, ConvertsBetweenValuesAndNames) {
    struct {
        const char* text;
        std::optional<Season> season;
    } cases[] = {
        {"Summer", Season::Summer},
        {" wINTER\t", Season::Winter},
        {"None", Season::None},
        {"11", Season::Summer},
        {"-1", Season::None},
        {"77", Season(77)},
        {"", {}},
        {"Summ", {}},
        {"Spring,Summer", {}},
        {"5.0", {}},
    };
    for (auto& [text, season] : cases) EXPECT_EQ(FindEnum<Season>(text), season) << text;

    EXPECT_EQ(EnumName(Season::Winter), "Winter");
    EXPECT_EQ(EnumName(Season(77)), "");
    EXPECT_EQ(EnumName(Shop::Sort::openMenu_Name), "openMenu_Name");
    EXPECT_EQ(Util::GetEnumCount<Season>(), 5);
    EXPECT_EQ(Util::FindEnumValue<Shop::Sort>("PRICE"), Shop::Sort::Price);
    EXPECT_THROW(Util::FindEnumValue<Shop::Sort>("Weight"), std::invalid_argument);
}
