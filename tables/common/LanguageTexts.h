#pragma once

#include <string_view>

#include "base/text/SupportLanguage.h"

// A row's text in every language, with one column for each. The texts refer to the table's XML instead of copying it.
struct LanguageTexts {
    std::string_view _value_korean, _value_english, _value_chinese, _value_chinese_Simple, _value_japanese,
        _value_french, _value_russian, _value_portuguese, _value_german, _value_spanish, _value_thai, _value_italian,
        _value_indonesian, _value_vietnamese, _value_turkish, _value_hindi;

    std::string_view Own(SupportLanguage::Language language) const;  // empty if there is no text in this language
    // Falls back to the English text if there is none in this language.
    std::string_view GetLanguageValue(SupportLanguage::Language language) const;

protected:
    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("korean", self._value_korean);
        f("english", self._value_english);
        f("chinese", self._value_chinese);
        f("chinese_Simple", self._value_chinese_Simple);
        f("japanese", self._value_japanese);
        f("french", self._value_french);
        f("russian", self._value_russian);
        f("portuguese", self._value_portuguese);
        f("german", self._value_german);
        f("spanish", self._value_spanish);
        f("thai", self._value_thai);
        f("italian", self._value_italian);
        f("indonesian", self._value_indonesian);
        f("vietnamese", self._value_vietnamese);
        f("turkish", self._value_turkish);
        f("hindi", self._value_hindi);
    }
};
