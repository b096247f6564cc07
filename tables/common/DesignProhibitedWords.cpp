#include "tables/common/DesignProhibitedWords.h"

#include <unicode/regex.h>

#include "base/Log.h"
#include "tables/TableManager.h"

namespace {

constexpr size_t maxPatternBytes = 10'000;  // one expression may combine a whole list of words
constexpr int32_t maxSearchMilliseconds = 100;

icu::UnicodeString Unicode(std::string_view text) {
    return icu::UnicodeString::fromUTF8({text.data(), static_cast<int32_t>(text.size())});
}

}  // namespace

// The expressions come from outside, so a search must neither run forever nor overflow the stack, as std::regex could.
bool DesignProhibitedWords::CheckProhibitedWords(std::string_view check) const {
    const auto text = Unicode(check);
    for (auto& row : _data) {
        UErrorCode status = row->_value.size() > maxPatternBytes ? U_REGEX_PATTERN_TOO_BIG : U_ZERO_ERROR;
        icu::RegexMatcher word(Unicode(row->_value), text, 0, status);
        word.setTimeLimit(maxSearchMilliseconds, status);
        if (word.find(status)) return true;
        if (U_FAILURE(status)) Log::Normal(fmt::format("prohibited word {}: {}", row->_value, u_errorName(status)));
    }
    return false;
}

MAKE_TABLE(DesignProhibitedWords)
