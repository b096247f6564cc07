#include "base/text/Plurals.h"

#include <unicode/plurrule.h>

#include <algorithm>
#include <map>
#include <memory>
#include <stdexcept>
#include <vector>

#include "base/text/LanguageCodes.h"

namespace {

struct Rules {
    std::unique_ptr<icu::PluralRules> rules;
    std::vector<icu::UnicodeString> forms;

    explicit Rules(const char* locale) {
        UErrorCode status = U_ZERO_ERROR;
        rules.reset(icu::PluralRules::forLocale(locale, status));
        if (U_FAILURE(status)) throw std::runtime_error(u_errorName(status));
        bool isUsed[6] = {};
        const icu::UnicodeString all[] = {"zero", "one", "two", "few", "many", "other"};
        for (int number = 0; number < 1000; ++number)
            isUsed[std::ranges::find(all, rules->select(number)) - all] = true;
        for (int i = 0; i < 6; ++i)
            if (isUsed[i]) forms.emplace_back(all[i]);
    }
};

const Rules& RulesOf(SupportLanguage::Language language) {
    thread_local std::map<SupportLanguage::Language, Rules> known;
    auto found = known.find(language);
    if (found == known.end()) found = known.try_emplace(language, LanguageCode(language)).first;
    return found->second;
}

}  // namespace

int Plurals::Count(Language language) {
    return static_cast<int>(RulesOf(language).forms.size());
}

std::string_view Plurals::Choose(std::string_view words, double number, Language language) {
    const auto count = std::ranges::count(words, '|') + 1;
    const Rules& rules = RulesOf(count == Count(language) ? language : Language::English);
    auto form = std::ranges::find(rules.forms, rules.rules->select(number)) - rules.forms.begin();
    // Forms used only for millions or fractions aren't listed, so the last one stands in for them.
    for (form = std::min(form, count - 1); form > 0; --form) words.remove_prefix(words.find('|') + 1);
    return words.substr(0, words.find('|'));
}
