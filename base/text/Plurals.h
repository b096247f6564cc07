#pragma once

#include <string_view>

#include "base/text/SupportLanguage.h"

// The words that go with a number: "day|days". They stand in the order zero, one, two, few, many, other, as far as a
// language tells them apart below 1,000.
class Plurals {
public:
    using Language = SupportLanguage::Language;

    static int Count(Language language);
    // A text that has not been translated has the English words.
    static std::string_view Choose(std::string_view words, double number, Language language = _speaks());

    static void SetLanguage(Language (*speaks)()) { _speaks = speaks; }  // who knows the player's language

private:
    static inline Language (*_speaks)() = [] { return Language::English; };
};
