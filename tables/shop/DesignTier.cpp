#include "tables/shop/DesignTier.h"

#include "tables/TableManager.h"

std::string_view DesignTierData::GetPriceValue() const {
    return GetLanguageValue(TableManager::GetLanguageOrg());
}

std::string_view DesignTier::GetPrice(int id) const {
    auto row = GetData(id);
    return row ? row->GetPriceValue() : std::string_view();
}

std::string_view DesignTier::GetPriceKorean(int id) const {
    auto row = GetData(id);
    return row ? row->_value_korean : std::string_view();
}

MAKE_TABLE(DesignTier)
