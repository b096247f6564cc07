#include "engine/text/TextPiece.h"

#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>

void TextPiece::Measure() {
    width = font ? font->Width(ToUtf8(letters), reading) : 0;
}

std::vector<uint32_t> TextPiece::SyllableEnds() const {
    constexpr int virama = 9;  // a sign that joins two letters into one syllable
    UErrorCode status = U_ZERO_ERROR;
    static UBreakIterator* const iterator = ubrk_open(UBRK_CHARACTER, "", nullptr, 0, &status);
    ubrk_setText(iterator, letters.data(), int32_t(letters.size()), &status);

    std::vector<uint32_t> ends;
    if (U_SUCCESS(status))
        for (int32_t at = ubrk_next(iterator); at != UBRK_DONE && at < int32_t(letters.size());
             at = ubrk_next(iterator))
            if (u_getCombiningClass(letters[at - 1]) != virama) ends.push_back(begin + at);
    ends.push_back(End());
    return ends;
}

float TextPiece::CaretAt(uint32_t letter) const {
    float before = letter <= begin ? 0 : letter >= End() ? width : Part(begin, letter).width;
    return reading.isRightToLeft ? width - before : before;
}

TextPiece TextPiece::Part(uint32_t from, uint32_t to) const {
    TextPiece part = *this;
    part.letters = letters.substr(from - begin, to - from);
    part.begin = from;
    part.mayBreakBefore = mayBreakBefore && from == begin;
    part.Measure();
    return part;
}

std::string ToUtf8(std::u16string_view letters) {
    std::string text;
    icu::UnicodeString(false, letters.data(), int32_t(letters.size())).toUTF8String(text);
    return text;
}
