#include "base/Log.h"
#include "base/numbers/Decimal.h"
#include "base/numbers/Numbers.h"
#include "base/text/Plurals.h"
#include "base/text/Trim.h"
#include "tables/TableManager.h"
#include "tables/common/DesignContentsFunction.h"
#include "tables/common/DesignCriteria.h"
#include "tables/common/DesignGameConfig.h"
#include "tables/common/DesignLanguage.h"

namespace {

using Language = SupportLanguage::Language;

Language English() {
    return Language::English;
}
Language (*language)() = English;
Language (*languageOrg)() = English;

template <class Table>
std::string_view Text(std::string_view (DesignLanguage::*get)(int) const, int id) {
    auto table = TableManager::Find<Table>();
    return table ? (table->*get)(id) : std::string_view();
}

}  // namespace

void TableManager::SetLanguages(Language (*newLanguage)(), Language (*newLanguageOrg)()) {
    language = newLanguage;
    languageOrg = newLanguageOrg;
    Plurals::SetLanguage(newLanguage);
}

Language TableManager::GetLanguage() {
    return language();
}

Language TableManager::GetLanguageOrg() {
    return languageOrg();
}

std::string_view TableManager::String(int id) {
    auto text = Text<DesignLanguage>(&DesignLanguage::GetString, id);
    // Don't warn before all tables are loaded, for id 0 (no text) or for texts of the common table.
    if (text.empty() && id > 0 && IsLoaded() && Find<DesignLanguage>() && !Get<DesignLanguage>().GetData(id) &&
        CommonString(id).empty())
        Log::Warning(fmt::format("The text {} is missing", id));
    return text;
}

std::string_view TableManager::CommonString(int id) {
    return Text<DesignCommonLanguage>(&DesignLanguage::GetString, id);
}

std::string_view TableManager::GetKorean(int id) {
    return Text<DesignLanguage>(&DesignLanguage::GetKorean, id);
}

std::string_view TableManager::GetCommonKorean(int id) {
    return Text<DesignCommonLanguage>(&DesignLanguage::GetKorean, id);
}

std::string_view TableManager::GameConfig(std::string_view id) {
    auto table = Find<DesignGameConfig>();
    return table ? table->GetGameConfigString(id) : std::string_view();
}

std::string_view TableManager::GameConfig(std::string_view key, std::string_view defaultValue) {
    auto text = GameConfig(key);
    return Trim(text).empty() ? defaultValue : text;
}

int TableManager::GameConfig(std::string_view key, int defaultValue) {
    std::string text(GameConfig(key));
    if (Trim(text).empty()) return defaultValue;
    std::erase(text, ',');  // thousands separators
    if (auto number = TryParseNumber<Decimal>(text)) return number->RoundHalfEven<int>();
    Log::Error(fmt::format("no Numberic {} - int", key));
    return defaultValue;
}

std::string TableManager::GetCriteriaDesc(const CriteriaData& data) {
    auto row = Get<DesignCriteria>().GetData(data._type);
    return row ? row->GetDescription(data._value, data._condition1(), data._condition2()) : "";
}

std::string TableManager::GetContentsFunctionDesc(const ContentsFunctionData& data) {
    auto row = Get<DesignContentsFunction>().GetData(data._designId);
    return row ? row->GetDescription(data._condition, data._value) : "";
}

std::string TableManager::GetContentsFunctionDesc(const std::vector<ContentsFunctionData>& list) {
    std::string lines;
    for (auto& data : list) {
        if (!lines.empty()) lines += '\n';
        lines += GetContentsFunctionDesc(data);
    }
    return lines;
}
