#include "tables/common/DesignGameConfig.h"

#include "base/Log.h"
#include "base/numbers/Numbers.h"
#include "tables/TableManager.h"

namespace {

void LogMissing(std::string_view operation, std::string_view id) {
    Log::Normal(fmt::format("No Data - DesignGameConfig.{} - {}", operation, id));
}

}  // namespace

Row<DesignGameConfigData> DesignGameConfig::GetData(std::string_view id) const {
    auto row = Table::GetData(id);
    if (!row) LogMissing("GetData", id);
    return row;
}

std::string_view DesignGameConfig::GetGameConfigString(std::string_view id) const {
    if (auto row = GetData(id)) return row->_value;
    LogMissing("GetGameConfigString", id);
    return {};
}

template <class T>
T DesignGameConfig::GetNumber(std::string_view operation, std::string_view id) const {
    auto row = GetData(id);
    if (!row) return LogMissing(operation, id), T();
    if (auto number = TryParseNumber<T>(row->_value)) return *number;
    Log::Error(fmt::format("not a suitable number: {}", id));
    return T();
}

int DesignGameConfig::GetGameConfigInt(std::string_view id) const {
    return GetNumber<int>("GetGameConfigInt", id);
}

int16_t DesignGameConfig::GetGameConfigShort(std::string_view id) const {
    return GetNumber<int16_t>("GetGameConfigShort", id);
}

Decimal DesignGameConfig::GetGameConfigDecimal(std::string_view id) const {
    return GetNumber<Decimal>("GetGameConfigDecimal", id);
}

MAKE_TABLE(DesignGameConfig)
