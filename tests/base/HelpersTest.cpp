#include <gtest/gtest.h>

#include <stdexcept>
#include "base/codes/TextCode.h"
#include "base/numbers/Decimal.h"
#include "base/numbers/Numbers.h"
#include "base/spare/BigNumbers.h"
#include "base/spare/Bits.h"
#include "base/spare/Diagnostics.h"
#include "base/spare/SerializableDecimal.h"
#include "base/text/FileNames.h"
#include "base/text/SplitList.h"

TEST(SplitList, ReadsEveryElementType) {
    using Ints = std::vector<int>;
    EXPECT_EQ(Util::GetSplitList<int>(",1,,2.5, 3.5,-0.5,"), (Ints{1, 2, 4, 0}));
    EXPECT_EQ(Util::GetSplitList<std::string>("a,, b"), (std::vector<std::string>{"a", " b"}));
    EXPECT_EQ(Util::GetSplitList<float>("0.1,2"), (std::vector<float>{0.1f, 2}));
    EXPECT_EQ(Util::GetSplitList<int>(""), Ints());
    EXPECT_THROW(Util::GetSplitList<int>("1,x"), std::invalid_argument);
    EXPECT_THROW(Util::GetSplitList<int>("1e3"), std::invalid_argument);
    EXPECT_THROW(Util::GetSplitList<int16_t>("32768"), std::overflow_error);
    EXPECT_THROW(Util::GetSplitList<int64_t>("-9223372036854775809"), std::overflow_error);

    Ints list = {1};
    Util::GetSplitList("3,,4,", list);
    EXPECT_EQ(list, (Ints{1, 3, 4}));
    EXPECT_THROW(Util::GetSplitList("5,2.5", list), std::invalid_argument);
    EXPECT_EQ(list, (Ints{1, 3, 4, 5}));
}

TEST(Bits, PositionsCountFromOne) {
    EXPECT_TRUE(Util::isBit(5, 1) && Util::isBit(5, 3));
    EXPECT_FALSE(Util::isBit(5, 2) || Util::isBit(-1, 0));
    EXPECT_EQ(Util::setBit(0, 16), 1 << 15);
    EXPECT_EQ(Util::resetBit(4, 3), 0);
    EXPECT_EQ(Util::resetBit(4, 2), 4);
    EXPECT_EQ(Util::setBit(uint8_t{1}, 8), 129);
    EXPECT_THROW(Util::setBit(uint8_t{1}, 9), std::out_of_range);
    EXPECT_THROW(Util::isBit(1, 17), std::out_of_range);
    EXPECT_THROW(Util::isBit(1, -1), std::out_of_range);
    EXPECT_EQ(Util::GetBitToInt(33), 2);
    EXPECT_EQ(Util::GetIntToBit(INT32_MIN, 31), 1);

    EXPECT_EQ(Util::ToBinString(-1, 4), std::string(32, '1'));
    EXPECT_EQ(Util::ToBinString(5, 8, '0', 4, " "), "0000 0101");
    EXPECT_EQ(Util::ToBinString(5, 7, '.', 3, "--"), "...--.1.--1");
}

TEST(FileNames, SplitIntoPathNameAndExtension) {
    struct {
        const char *file, *path, *name, *extension, *pure;
    } cases[] = {
        {"a\\b\\c.png", "a/b", "c.png", "png", "c"},
        {"c.png", "", "", "png", "c"},
        {"archive.tar.gz", "", "", "gz", "archive.tar"},
        {"a.b/c", "a.b", "c", "", ""},
        {"", "", "", "", ""},
    };
    for (auto& [file, path, name, extension, pure] : cases) {
        EXPECT_EQ(Util::GetFilePath(file), path) << file;
        EXPECT_EQ(Util::GetFileName(file), name) << file;
        EXPECT_EQ(Util::GetFileExt(file), extension) << file;
        EXPECT_EQ(Util::GetPureFileName(file), pure) << file;
    }
}

TEST(FileNames, ProjectPathsLieBesideTheDataFolder) {
    for (auto [relative, path] : {std::pair{"", "data/.."}, {"a", "data/../a"}, {"/a", "data/../a"}})
        EXPECT_EQ(Util::ProjectBasePath("data", relative), path);
}

namespace {

struct Mail {
    int id = 0;
    std::string title;
    std::vector<int64_t> items = {1, 2, 3};

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("id", self.id);
        f("title", self.title);
        f("items", self.items);
    }
};

}  // namespace

TEST(Diagnostics, ObjectSizeAddsUpTheFields) {
    EXPECT_EQ(Util::GetSizeOfObject(Mail()), 4u + 8 + 8 + 24);
    EXPECT_EQ(Util::GetSizeOfObject(Mail(), 20), 4u + 28 + 8 + 24);
}

TEST(TextCode, HashesAndEscapesTexts) {
    EXPECT_EQ(Util::sha256_hash("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    EXPECT_EQ(Util::EscapeURL("a b+c&\n\xED\x95\x9C~"), "a%20b%2Bc%26%0A%ED%95%9C~");
}

TEST(BigNumbers, ConvertToShortFormAndBack) {
    struct {
        const char* number;
        int64_t first, multiple;
        const char* back;
    } cases[] = {{"1234567890", 1234567, 1, "1234567000"},
                 {"12345", 12345, 0, "12345"},
                 {"12345678", 12345678, 0, "12345678"},
                 {"123456789012", 123456, 2, "123456000000"}};
    for (auto& [number, first, multiple, back] : cases) {
        int64_t firstNumber, groups;
        std::string again;
        Util::GetBigIntToLongLong(number, firstNumber, groups);
        Util::GetLongLongToBigInt(firstNumber, groups, again);
        EXPECT_EQ(firstNumber, first) << number;
        EXPECT_EQ(groups, multiple) << number;
        EXPECT_EQ(again, back);
    }
    std::string number;
    for (auto [text, value] :
         {std::pair{"1.5E3", "1500"}, {"12E2", "1200"}, {"-0.5E1", "-5"}, {"1.5", "1"}, {"7", "7"}}) {
        Util::GetStringToBigInt(text, number);
        EXPECT_EQ(number, value) << text;
    }
    for (auto text : {"1.55E1", "x", "", "1E", "1.2.3E5"})
        EXPECT_THROW(Util::GetStringToBigInt(text, number), std::invalid_argument) << text;
}

TEST(Numbers, Conversions) {
    EXPECT_EQ(Util::getdoubletoint(-2.9), -2);
    EXPECT_EQ(Util::getdoubletoint(2147483647.9), INT32_MAX);
    EXPECT_THROW(Util::getdoubletoint(2147483648.0), std::out_of_range);
    EXPECT_EQ(Util::CalcPercent(1, 4), 25);
    EXPECT_EQ(Util::ToNullableDecimal(""), std::nullopt);
    EXPECT_EQ(Util::ToNullableDecimal("1.25")->ToString(), "1.25");
}

TEST(SerializableDecimal, ConvertsToWordsAndJson) {
    SerializableDecimal decimal{*Decimal::TryParse("-12.345"), {}};
    decimal.OnBeforeSerialize();
    EXPECT_EQ(decimal.data, (std::vector<int32_t>{12345, 0, 0, INT32_MIN | 3 << 16}));
    decimal.value = Decimal(1);
    decimal.OnAfterDeserialize();
    EXPECT_EQ(decimal.value.ToString(), "-12.345");
    decimal.data = {1, 0, 0};
    decimal.OnAfterDeserialize();
    EXPECT_EQ(decimal.value.ToString(), "-12.345");

    for (auto [value, json] : {std::pair{"0.1000000000000000055511151231", "0.1"},
                               {"1.50", "1.5"},
                               {"123456789.123456789", "123456789.123457"}})
        EXPECT_EQ(DecimalConverter::WriteJson(Decimal::TryParse(value)), json);
    EXPECT_EQ(DecimalConverter::WriteJson({}), "null");
}
