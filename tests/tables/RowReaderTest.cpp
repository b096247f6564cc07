#include "tables/reading/RowReader.h"

#include <gtest/gtest.h>

#include "base/text/SupportLanguage.h"
#include "tables/reading/RowLists.h"
#include "tables/reading/TableBase.h"

namespace {

// Reads the column "c" of a row with these attributes.
template <class T>
T Read(const std::string& attributes, T field = {}) {
    std::string xml = "<Root><row " + attributes + "/></Root>";
    ReadRows(xml, [&](RowReader& reader) { reader("c", field); });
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

TEST(RowReaderTest, ListsOfRecords) {
    std::string xml =
        "<Root><a d='2024-01-05 09:00,soon' h='' f='Art/' a='x,y' i='p,q' n='1,2' m='3,4,5' one='6'/></Root>";
    ReadRows(xml, [](RowReader& row) {
        const DateTime never = DateTime::MaxValue;
        EXPECT_EQ(RowLists::Dates(row, "d", never), (std::vector{DateTime(2024, 1, 5, 9), never}));
        EXPECT_EQ(RowLists::Dates(row, "none", never), std::vector{never});
        EXPECT_TRUE(RowLists::Hours(row, "h", DateHour::MaxValue()).empty());
        auto sprite = RowLists::Sprites(row, "f", "a", "i").at(1);
        EXPECT_EQ(sprite._folder + sprite._atlas + sprite._image, "Art/yq");
        EXPECT_EQ(RowLists::Textures(row, "a", "i").at(1)._folder, "y");
        EXPECT_EQ(RowLists::Criteria(row, "n", "n", "n").at(1)._condition1(), 2);
        EXPECT_TRUE(RowLists::Criteria(row, "n", "m", "n").empty());
        EXPECT_EQ(RowLists::Triples(row, "n", "m", "m"),
                  (std::vector<std::tuple<int, int, int64_t>>{{1, 3, 3}, {2, 4, 4}}));
        EXPECT_THROW(RowLists::Pairs(row, "n", "one"), std::invalid_argument);
    });
}

TEST(RowReaderTest, ColumnsAreFoundInAnyOrder) {
    std::string xml = "<Root><a x='1' y='2' z='3'/><a z='6' unknown='9' x='4'/><a/><a y='8'/></Root>";
    std::vector<int> read;
    ReadRows(xml, [&](RowReader& reader) {
        for (const char* column : {"x", "y", "z"}) reader(column, read.emplace_back(0));
    });
    EXPECT_EQ(read, (std::vector{1, 2, 3, 4, 0, 6, 0, 0, 0, 0, 8, 0}));
}

TEST(RowReaderTest, AnErrorNamesItsRowAndColumn) {
    const std::pair<std::string, const char*> cases[] = {
        {"<Root><a id='7' x='one'/></Root>", "row id=\"7\", column x: "},
        {"<Root>text</Root>", "something other than a row"},
        {"<Rows/>", "no \"Root\""},
        {"<Root><a id=1/></Root>", "at byte"},
        {"<Root><a x='1'/>", "at byte"},
        {"", "at byte"},
    };
    for (auto [xml, message] : cases) try {
            ReadRows(xml, [](RowReader& reader) {
                int field = 0;
                reader("x", field);
            });
            ADD_FAILURE() << xml;
        } catch (const std::invalid_argument& error) {
            EXPECT_NE(std::string(error.what()).find(message), std::string::npos) << error.what();
        }
}

TEST(RowReaderTest, InvalidDatesKeepTheirDefault) {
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

    std::string xml = "<Root><row type='1,2' condition='0' value='5,6'/></Root>";
    auto readFunctions = [](RowReader& reader) {
        std::vector<ContentsFunctionData> list;
        reader.Functions("type", "condition", "value", list);
    };
    EXPECT_THROW(ReadRows(xml, readFunctions), std::invalid_argument);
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

struct EveryKind {
    enum class Mood { Calm = 2 };

    int _id = 0;
    Mood _mood{};
    SupportLanguage::Language _language = SupportLanguage::Language::English;
    ResourceData _figure;
    CriteriaData _goal;
    std::vector<ContentsFunctionData> _functions;
    OrderedMap<int, int64_t> _cost;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _mood);
        f.Name("language", self._language);
        f.Skeleton("folder", "figure", "scale", "uiScale", self._figure);
        f.Criteria("goal", "of", "times", self._goal);
        f.Functions("function", "condition", "value", self._functions, "plus");
        f.Items("item", "price", self._cost);
    }
};

TEST(RowReaderTest, GroupsOfColumnsFillARecord) {
    std::string file =
        "<Root><row id='7' mood='2' language='Thai' folder='Bat/' figure='bat' scale='0.3' goal='54' of='1,2' "
        "times='5' "
        "function='4,5' condition='0,1' value='0.1,-3' plus='0,0.25' item='9,3' price='5000000000,20'/></Root>";
    EveryKind row;
    ReadRows(file, [&](RowReader& reader) { EveryKind::Fields(row, reader); });
    EXPECT_EQ(std::tuple(row._id, row._mood, row._language),
              std::tuple(7, EveryKind::Mood::Calm, SupportLanguage::Language::Thai));
    EXPECT_EQ(std::tuple(row._figure._folder + row._figure._data, row._figure._scale, row._figure._uiScale),
              std::tuple("Bat/bat", 0.3f, 1.0f));
    EXPECT_EQ(std::tuple(row._goal._type, row._goal._condition2(), row._goal._value), std::tuple(54, 2, 5));
    EXPECT_EQ(std::tuple(row._functions.at(1)._designId, row._functions[1]._value, row._functions[1]._valuePlus),
              std::tuple(5, -3.0f, 0.25f));
    EXPECT_EQ(row._cost.at(9), 5'000'000'000);
}

}  // namespace
