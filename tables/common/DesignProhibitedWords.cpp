#include "tables/common/DesignProhibitedWords.h"

#include <regex>

#include "base/Log.h"
#include "base/text/Utf8.h"
#include "tables/TableManager.h"

namespace {

// So that a dot and a set of letters mean whole characters.
std::wstring Wide(std::string_view text) {
    auto characters = Utf8::Decode(text);
    return {characters.begin(), characters.end()};
}

}  // namespace

bool DesignProhibitedWords::CheckProhibitedWords(std::string_view check) const {
    auto text = Wide(check);
    for (auto& row : _data) {
        try {
            if (std::regex_search(text, std::wregex(Wide(row->_value)))) return true;
        } catch (const std::regex_error& error) {
            Log::Normal(fmt::format("prohibited word {}: {}", row->_value, error.what()));
        }
    }
    return false;
}

MAKE_TABLE(DesignProhibitedWords)
