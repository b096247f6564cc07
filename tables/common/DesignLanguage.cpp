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

MAKE_TABLE(DesignCommonLanguage)
MAKE_TABLE(DesignLanguage)
