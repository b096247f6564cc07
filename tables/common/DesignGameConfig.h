#pragma once

#include "base/numbers/Decimal.h"
#include "tables/reading/TableBase.h"

struct DesignGameConfigData {
    std::string _id, _value;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("configName", self._id);
        f("configValue", self._value);
    }
};

// Game settings by name. If a setting is missing or isn't a number, that is logged and an empty string or 0 is
// returned. TableManager::GameConfig accepts a default value instead.
class DesignGameConfig : public Table<DesignGameConfigData> {
public:
    Row<Data> GetData(std::string_view id) const;
    std::string_view GetGameConfigString(std::string_view id) const;
    int GetGameConfigInt(std::string_view id) const;
    int16_t GetGameConfigShort(std::string_view id) const;
    Decimal GetGameConfigDecimal(std::string_view id) const;

private:
    template <class T>
    T GetNumber(std::string_view operation, std::string_view id) const;
};
