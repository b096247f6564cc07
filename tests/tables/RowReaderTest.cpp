#include "tables/reading/RowReader.h"

#include <gtest/gtest.h>

#include <sstream>

#include "base/text/SupportLanguage.h"
#include "tables/reading/RowLists.h"
#include "tables/reading/RowWriter.h"
#include "tables/reading/TableBase.h"

namespace {

// Reads one field of a row that is written as its attributes.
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

TEST(RowReaderTest, AColumnThatIsThereTwiceIsRefusedInEveryRow) {
    for (std::string xml : {"<Root><a id='7' x='1' x='2'/></Root>", "<Root><a id='1'/><a id='7' x='1' x='2'/></Root>"})
        try {
            ReadRows(xml, [](RowReader& reader) {
                int field = 0;
                reader("x", field);
            });
            ADD_FAILURE() << "read";
        } catch (const std::invalid_argument& error) {
            EXPECT_STREQ(error.what(), "row id=\"7\", column x: it is there twice");
        }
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
    bool _flag = false;
    float _float = 0;
    std::string _text;
    DateTime _date;
    Color _color;
    std::vector<float> _list;
    ResourceData _figure;
    CriteriaData _goal;
    std::vector<ContentsFunctionData> _functions;
    OrderedMap<int, int64_t> _cost;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("id", self._id);
        f("mood", self._mood);
        f.Name("language", self._language);
        f.Flag1("flag", self._flag);
        f("float", self._float);
        f("text", self._text);
        f("date", self._date);
        f("color", self._color);
        f("list", self._list);
        f.Skeleton("folder", "figure", "scale", "uiScale", self._figure);
        f.Criteria("goal", "of", "times", self._goal);
        f.Functions("function", "condition", "value", self._functions, "plus");
        f.Items("item", "price", self._cost);
    }
};

TEST(RowReaderTest, AWrittenRowIsTheOneThatWasRead) {
    const std::string xml =
        "<row id=\"7\" mood=\"2\" language=\"Thai\" flag=\"1\" float=\"0.1\" text=\" a &amp; &quot;b&quot;\" "
        "date=\"2024-01-05 09:00\" color=\"255,128,1\" list=\"0.5,2\" folder=\"Bat/\" "
        "figure=\"bat\" scale=\"0.3\" uiScale=\"1\" goal=\"54\" of=\"1,2\" times=\"5\" function=\"4,5\" "
        "condition=\"0,1\" value=\"0.1,-3\" plus=\"0,0.25\" item=\"9,3\" "
        "price=\"5000000000,20\"/>";
    std::string file = "<Root>" + xml + "</Root>";
    EveryKind row;
    ReadRows(file, [&](RowReader& reader) { EveryKind::Fields(row, reader); });

    pugi::xml_document copy;
    RowWriter writer(copy.append_child("row"));
    EveryKind::Fields(std::as_const(row), writer);
    std::ostringstream text;
    copy.first_child().print(text, "", pugi::format_raw);
    EXPECT_EQ(text.str(), xml);
}

}  // namespace
