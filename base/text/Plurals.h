#pragma once

#include <string_view>

#include "base/text/SupportLanguage.h"

// Picks the plural form of a word that goes with a number, as in "day|days". The forms are listed in the order zero,
// one, two, few, many, other; only those that the language uses for numbers below 1,000 are given.
class Plurals {
public:
    using Language = SupportLanguage::Language;

    static int Count(Language language);
    // If `words` doesn't have as many forms as the language needs, it is taken as untranslated and English rules apply.
    static std::string_view Choose(std::string_view words, double number, Language language = _currentLanguage());

    static void SetLanguage(Language (*currentLanguage)()) { _currentLanguage = currentLanguage; }

private:
    static inline Language (*_currentLanguage)() = [] { return Language::English; };
};
