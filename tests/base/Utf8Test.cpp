#include <gtest/gtest.h>
#include "base/text/Utf8.h"

TEST(Utf8, EncodesAndDecodesCharactersOfEveryLength) {
    std::u32string characters = U"a\u00e9\ud55c\U0001F600\U0010FFFF";
    auto text = Utf8::Encode(characters);
    EXPECT_EQ(text, "a\xC3\xA9\xED\x95\x9C\xF0\x9F\x98\x80\xF4\x8F\xBF\xBF");
    EXPECT_EQ(Utf8::Decode(text), characters);
    EXPECT_EQ(Utf8::Count(text), 5u);
    EXPECT_EQ(Utf8::Count16(text), 7u);
}

TEST(Utf8, InvalidBytesBecomeReplacementCharacters) {
    struct {
        const char* text;
        std::u32string characters;
    } cases[] = {
        {"\x80", U"\uFFFD"},
        {"\xC0\xAF", U"\uFFFD\uFFFD"},
        {"\xE2\x82", U"\uFFFD"},
        {"\xE2\x82x", U"\uFFFDx"},
        {"\xED\xA0\x80", U"\uFFFD\uFFFD\uFFFD"},
        {"\xF4\x90\x80\x80", U"\uFFFD\uFFFD\uFFFD\uFFFD"},
        {"\xFF", U"\uFFFD"},
    };
    for (auto& [text, characters] : cases) EXPECT_EQ(Utf8::Decode(text), characters);
    EXPECT_EQ(Utf8::Encode(std::u32string{0xD800, 0x110000}), "\xEF\xBF\xBD\xEF\xBF\xBD");
}
