#include "tables/common/DesignLanguage.h"

#include "tables/TableManager.h"

std::string_view DesignLanguageData::_value() const {
    return GetLanguageValue(TableManager::GetLanguage());
}

std::string_view DesignLanguage::GetString(int id) const {
    auto row = GetData(id);
    return row ? row->_value() : std::string_view();
}

std::string_view DesignLanguage::GetKorean(int id) const {
    auto row = GetData(id);
    return row ? row->_value_korean : std::string_view();
}

bool DesignLanguage::HasTextsIn(SupportLanguage::Language language) const {
    return std::ranges::any_of(_data, [=](auto& row) { return !row->Own(language).empty(); });
}

MAKE_TABLE(DesignCommonLanguage)
MAKE_TABLE(DesignLanguage)
