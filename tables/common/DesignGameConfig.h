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

// Settings of the game by name. What is missing or no number is logged, and reads as an empty text or 0.
// TableManager::GameConfig offers them with a value to fall back on.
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
