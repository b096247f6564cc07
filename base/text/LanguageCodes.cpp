#include "base/text/LanguageCodes.h"

#include <algorithm>
#include <iterator>

namespace {

// Indexed by the language's number minus 1.
constexpr std::string_view codes[] = {"en", "fr", "de", "hi", "id", "it", "pt", "ru",
                                      "es", "th", "tr", "vi", "ko", "zh", "zh", "ja"};

}  // namespace

const char* LanguageCode(SupportLanguage::Language language) {
    const size_t index = static_cast<size_t>(language) - 1;
    return codes[index < std::size(codes) ? index : 0].data();
}

SupportLanguage::Language LanguageOfCode(std::string_view code) {
    const auto found = std::ranges::find(codes, code);
    return static_cast<SupportLanguage::Language>(found == std::end(codes) ? 1 : found - codes + 1);
}
