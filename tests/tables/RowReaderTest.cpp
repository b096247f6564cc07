#include "tables/RowReader.h"

#include <gtest/gtest.h>

#include "tables/TableBase.h"

namespace {

// Reads one field of a row that is written as its attributes.
template <class T>
T Read(const std::string& attributes, T field = {}) {
    pugi::xml_document document;
    document.load_string(("<row " + attributes + "/>").c_str());
    RowReader reader(document.first_child());
    reader("c", field);
    return field;
}

TEST(RowReaderTest, MissingEmptyAndMalformedValues) {
    EXPECT_EQ(Read<int>("", 7), 7);
    EXPECT_EQ(Read<int>("c=' +5 '"), 5);
    for (const char* bad : {"c=''", "c='5.0'", "c='1e3'", "c='0x5'", "c='3000000000'"})
        EXPECT_THROW(Read<int>(bad), std::invalid_argument) << bad;
    EXPECT_EQ(Read<int64_t>("c='3000000000'"), 3'000'000'000);

    EXPECT_EQ(Read<float>(""), 1);
    EXPECT_EQ(Read<float>("c='0'"), 0);
    EXPECT_EQ(Read<float>("c='2.5e1'"), 25);
    EXPECT_THROW(Read<float>("c=''"), std::invalid_argument);
    EXPECT_EQ(Read<Decimal>("").ToString(), "1.0");

    EXPECT_TRUE(Read<bool>("c='2'"));
    EXPECT_EQ(Read<std::string>("c=' a &amp; b '"), " a & b ");
}

TEST(RowReaderTest, DatesKeepTheirDefaultWhenTheyAreNone) {
    DateTime missing(2030, 1, 1);
    EXPECT_EQ(Read("c='2024-01-05 09:00'", missing), DateTime(2024, 1, 5, 9));
    EXPECT_EQ(Read("c='2024-01-05'", missing), missing);
    EXPECT_EQ(Read("c='0'", missing), missing);
}

TEST(RowReaderTest, Lists) {
    EXPECT_EQ(Read<std::vector<int>>("c=',1,,2,'"), (std::vector{1, 2}));
    EXPECT_EQ(Read<std::vector<int>>("c='2.5,3.5, 4'"), (std::vector{2, 4, 4}));
    EXPECT_THROW(Read<std::vector<int>>("c='1e3'"), std::invalid_argument);
    EXPECT_EQ(Read<std::vector<std::string>>("c='a, b'"), (std::vector<std::string>{"a", " b"}));

    EXPECT_EQ(Read<Color>("c='255,128,0'"), (Color{1, 128 / 255.0f, 0, 1}));
    EXPECT_EQ(Read<Color>("c=''"), Color());
    EXPECT_THROW(Read<Color>("c='255,128'"), std::invalid_argument);

    pugi::xml_document document;
    document.load_string("<row type='1,2' condition='0' value='5,6'/>");
    RowReader reader(document.first_child());
    std::vector<ContentsFunctionData> list;
    EXPECT_THROW(reader.Functions("type", "condition", "value", list), std::invalid_argument);
}

TEST(RowReaderTest, HoursOfTheDay) {
    auto at = [](int hour, int minute, int second = 0, int millisecond = 0) {
        return DateTime(2024, 5, 6, hour, minute, second, millisecond);
    };
    DateHour ten{at(10, 0)}, noon{at(12, 0)};
    EXPECT_TRUE(DateHour::IsActive(DateHour::MinValue(), DateHour::MaxValue(), at(23, 59, 59, 500)));
    EXPECT_TRUE(DateHour::IsActive(ten, noon, at(12, 0, 59)));
    EXPECT_FALSE(DateHour::IsActive(ten, noon, at(12, 1)));
    EXPECT_FALSE(DateHour::IsActive(ten, noon, at(9, 59, 59)));
    EXPECT_FALSE(DateHour::IsActive(noon, ten, at(13, 0)));
}

}  // namespace
