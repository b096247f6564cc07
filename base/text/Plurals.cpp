#include "base/text/Plurals.h"

#include <unicode/plurrule.h>

#include <algorithm>
#include <memory>
#include <stdexcept>
#include <vector>

namespace {

struct Rules {
    std::unique_ptr<icu::PluralRules> rules;
    std::vector<icu::UnicodeString> forms;

    explicit Rules(const char* locale) {
        UErrorCode status = U_ZERO_ERROR;
        rules.reset(icu::PluralRules::forLocale(locale, status));
        if (U_FAILURE(status)) throw std::runtime_error(u_errorName(status));
        bool isUsed[6] = {};
        const char* const all[] = {"zero", "one", "two", "few", "many", "other"};
        for (int number = 0; number < 1000; ++number)
            isUsed[std::ranges::find(all, rules->select(number)) - all] = true;
        for (int i = 0; i < 6; ++i)
            if (isUsed[i]) forms.emplace_back(all[i]);
    }
};

const Rules& RulesOf(SupportLanguage::Language language) {
    // By the languages' numbers, which begin at 1.
    static constexpr const char* locales[] = {"en", "fr", "de", "hi", "id", "it", "pt", "ru",
                                              "es", "th", "tr", "vi", "ko", "zh", "zh", "ja"};
    thread_local std::unique_ptr<Rules> known[std::size(locales)];
    size_t index = static_cast<size_t>(language) - 1;
    if (index >= std::size(locales)) index = 0;
    if (!known[index]) known[index] = std::make_unique<Rules>(locales[index]);
    return *known[index];
}

}  // namespace

int Plurals::Count(Language language) {
    return static_cast<int>(RulesOf(language).forms.size());
}

std::string_view Plurals::Choose(std::string_view words, double number, Language language) {
    const auto count = std::ranges::count(words, '|') + 1;
    const Rules& rules = RulesOf(count == Count(language) ? language : Language::English);
    auto form = std::ranges::find(rules.forms, rules.rules->select(number)) - rules.forms.begin();
    // What only millions and fractions use reads like the last.
    for (form = std::min(form, count - 1); form > 0; --form) words.remove_prefix(words.find('|') + 1);
    return words.substr(0, words.find('|'));
}
